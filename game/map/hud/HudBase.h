#pragma once

#include "engine/animation/Tween.h"
#include "engine/base/Vector2Int.h"
#include "engine/graphics/SortingGroup.h"
#include "game/Namespaces.h"

namespace Quarro {

// Base of the boards above the map's cells, levels, gates and ruins. The `SortingGroup` on the same object
// fades the whole board.
class HudBase : public ComponentOf<HudBase> {
public:
    // Puts the object over `cell`, behind anything nearer to the viewer.
    void Place(Vector2Int cell);

    // Fades the object in after `delay` seconds. With `skipAnimation`, shows it at once.
    void Appear(bool skipAnimation, double delay = 0);
    // Fades the object out, then destroys it.
    void Remove();
    // Makes `part` pulse from now on. Does nothing if a part is already pulsing.
    void Pulse(SceneObject& part);

private:
    SortingGroup& Group() const { return Object().Need<SortingGroup>(); }

    Tween _fadeAnimation;
    Tween _pulse;
};

}  // namespace Quarro
