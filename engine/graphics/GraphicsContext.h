#pragma once

#include <cstdint>

namespace Engine {

// Whether there is a graphics card to draw with. Without one, as in most tests, everything in this folder
// can still be called and draws nothing.
namespace GraphicsContext {

// The number of the current OpenGL context; 0 if there is none. Textures and shaders from an earlier context
// no longer exist.
std::uint32_t Current();
// The window calls `Begin` when it has created the context, and `End` before it destroys it.
void Begin();
void End();

}  // namespace GraphicsContext

}  // namespace Engine
