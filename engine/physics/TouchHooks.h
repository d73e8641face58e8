#pragma once

namespace Engine {

struct Collision;
struct TouchChange;

// Reports a touch, or its end, by calling the collision or trigger hooks of all components on the object of
// `collision.Own` and on its body's object.
void CallTouchHooks(const Collision& collision, const TouchChange& touch);

}  // namespace Engine
