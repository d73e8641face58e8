#pragma once

namespace Engine {

struct Collision;
struct Touch;

// Tells a collider's object, and that of its body, what it touches or no longer touches.
void TellTouch(const Collision& collision, const Touch& touch);

}  // namespace Engine
