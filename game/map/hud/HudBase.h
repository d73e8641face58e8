#pragma once

#include "engine/animation/Tween.h"
#include "engine/base/Vector2Int.h"
#include "engine/graphics/SortingGroup.h"
#include "game/Namespaces.h"

namespace Quarro {

// The base of everything shown above single cells of the map, such as boards and timers. Each of them fades
// as a whole.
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

    Tween _change;
    Tween _pulse;
};

}  // namespace Quarro
