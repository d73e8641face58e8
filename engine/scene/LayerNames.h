#pragma once

#include <string>
#include <string_view>

namespace Engine::LayerNames {

inline constexpr int Count = 32;

// The names of the 32 layers, the same for the whole program. The game gives them once, by a static value, so
// that they are there for every template.
void Set(int layer, std::string name);
// -1 for an unknown name. For loading, not for every frame.
int Find(std::string_view name);

}  // namespace Engine::LayerNames
