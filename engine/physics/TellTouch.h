#pragma once

namespace Engine {

class Collider;
struct Touch;

// Tells the object of a collider, and that of its body, whom it touches or no longer does.
void TellTouch(Collider& own, Collider& other, const Touch& touch);

}  // namespace Engine
