#pragma once

namespace Engine {

struct Collision;
struct Touch;

// Reports a touch, or its end, to all components on a collider's object and on its body's object, by calling
// their collision or trigger hooks.
void CallTouchHooks(const Collision& collision, const Touch& touch);

}  // namespace Engine
