#pragma once

#include "engine/animation/Tween.h"
#include "engine/base/Vector2Int.h"
#include "engine/graphics/SortingGroup.h"
#include "game/Namespaces.h"

namespace Quarro {

// Something small over a cell of the map: a board, a number, a clock. It fades as a whole.
class HudBase : public ComponentOf<HudBase> {
public:
    // Puts the object over `cell`, behind anything nearer to the viewer.
    void Place(Vector2Int cell);

    void Appear(bool skipAnimation, double delay = 0);
    // Fades it out, then destroys its object.
    void Remove();
    // Makes `part` pulse from now on. Does nothing if a part is pulsing already.
    void Pulse(SceneObject& part);

private:
    SortingGroup& Group() const { return Object().Need<SortingGroup>(); }

    Tween _change;
    Tween _pulse;
};

}  // namespace Quarro
