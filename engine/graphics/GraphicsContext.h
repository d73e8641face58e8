#pragma once

#include <cstdint>

namespace Engine {

// Keeps track of the window's OpenGL context. Without one, as in most tests, everything in this folder can
// still be called, but draws nothing.
namespace GraphicsContext {

// The number of the current OpenGL context; 0 if there is none. Textures and shaders from an earlier context
// no longer exist.
std::uint32_t Current();
// The window calls `Begin` when it has created the context, and `End` before it destroys it.
void Begin();
void End();

}  // namespace GraphicsContext

}  // namespace Engine
