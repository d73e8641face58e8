#pragma once

namespace Engine {

struct Collision;
struct Touch;

// Notifies the components of a collider's object, and of its body's object, that it has started or stopped
// touching another collider.
void CallTouchHooks(const Collision& collision, const Touch& touch);

}  // namespace Engine
