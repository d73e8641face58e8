#include "engine/scene/LayerNames.h"

#include <algorithm>
#include <array>

namespace Engine::LayerNames {

namespace {

std::array<std::string, Count> names{"Default"};

}  // namespace

void Set(int layer, std::string name) { names.at(static_cast<std::size_t>(layer)) = std::move(name); }

const std::string& Get(int layer) { return names.at(static_cast<std::size_t>(layer)); }

int Find(std::string_view name) {
    auto found = std::ranges::find(names, name);
    return name.empty() || found == names.end() ? -1 : static_cast<int>(found - names.begin());
}

}  // namespace Engine::LayerNames
