#pragma once

#include <string>
#include <string_view>

namespace Engine::LayerNames {

inline constexpr int Count = 32;

// Sets the name of a layer, for the whole program. The game names its layers once, from a static initialiser,
// so that the names exist before any template is read.
void Set(int layer, std::string name);
// Returns the layer with this name, or -1. Meant for loading, not for every frame.
int Find(std::string_view name);

}  // namespace Engine::LayerNames
