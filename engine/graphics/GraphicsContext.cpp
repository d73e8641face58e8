/*
 * Numbers contexts with a counter that `End` doesn't reset, so that a later context differs from
 * earlier ones.
 */
#include "engine/graphics/GraphicsContext.h"

namespace Engine::GraphicsContext {

static std::uint32_t currentId = 0;
static std::uint32_t lastId = 0;

std::uint32_t Current() { return currentId; }
void Begin() { currentId = ++lastId; }
void End() { currentId = 0; }

}  // namespace Engine::GraphicsContext
