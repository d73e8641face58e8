#pragma once

namespace Engine {

struct Collision;
struct Touch;

// Tells the object of a collider, and that of its body, whom it touches or no longer does.
void TellTouch(const Collision& collision, const Touch& touch);

}  // namespace Engine
