#pragma once

#include <string>
#include <string_view>

namespace Engine::LayerNames {

inline constexpr int Count = 32;

// The names of the 32 layers, the same for the whole program. The game sets them once, from a static
// initialiser, so that they are there for every template.
void Set(int layer, std::string name);
// Returns -1 for an unknown name. Meant for loading, not for every frame.
int Find(std::string_view name);

}  // namespace Engine::LayerNames
