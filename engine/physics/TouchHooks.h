#pragma once

namespace Engine {

struct Collision;
struct Touch;

// Calls the collision or trigger hooks of all components on a collider's object, and on its body's object,
// when it has started or stopped touching another collider.
void CallTouchHooks(const Collision& collision, const Touch& touch);

}  // namespace Engine
