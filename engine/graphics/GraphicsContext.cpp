#include "engine/graphics/GraphicsContext.h"

namespace Engine::GraphicsContext {

static std::uint32_t current = 0;
static std::uint32_t last = 0;

std::uint32_t Current() { return current; }
void Begin() { current = ++last; }
void End() { current = 0; }

}  // namespace Engine::GraphicsContext
