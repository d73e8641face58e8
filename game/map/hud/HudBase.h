#pragma once

#include "engine/animation/Tween.h"
#include "engine/base/Vector2Int.h"
#include "engine/graphics/SortingGroup.h"
#include "game/Namespaces.h"

namespace Quarro {

// Something small over a cell of the map: a board, a number, a clock. It fades as a whole.
class HudBase : public ComponentOf<HudBase> {
public:
    // To its cell, where what stands nearer covers it.
    void Place(Vector2Int cell);

    void Appear(bool skipAnimation, double delay = 0);
    // Its object ends with it.
    void Remove();
    // Lets a part of it breathe from now on.
    void Pulse(SceneObject& part);

private:
    SortingGroup& Group() const { return Object().Need<SortingGroup>(); }

    Tween _change;
    Tween _pulse;
};

}  // namespace Quarro
