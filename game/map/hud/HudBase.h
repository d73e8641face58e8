#pragma once

#include "engine/animation/Tween.h"
#include "engine/base/Vector2Int.h"
#include "engine/graphics/SortingGroup.h"
#include "game/Namespaces.h"

namespace Quarro {

// Something small over a cell of the map: a board, a number, a clock. It fades as a whole.
class HudBase : public ComponentOf<HudBase> {
public:
    // Puts it over its cell, behind anything that stands nearer.
    void Place(Vector2Int cell);

    void Appear(bool skipAnimation, double delay = 0);
    // Fades it out, then destroys its object.
    void Remove();
    // Makes a part of it pulse from now on.
    void Pulse(SceneObject& part);

private:
    SortingGroup& Group() const { return Object().Need<SortingGroup>(); }

    Tween _change;
    Tween _pulse;
};

}  // namespace Quarro
