#include "engine/scene/LayerNames.h"

#include <algorithm>
#include <array>

namespace Engine::LayerNames {

namespace {

// Created on first use, because names are set before `main` runs.
std::array<std::string, Count>& Names() {
    static std::array<std::string, Count> names{"Default"};
    return names;
}

}  // namespace

void Set(int layer, std::string name) { Names().at(static_cast<std::size_t>(layer)) = std::move(name); }

int Find(std::string_view name) {
    auto found = std::ranges::find(Names(), name);
    return name.empty() || found == Names().end() ? -1 : static_cast<int>(found - Names().begin());
}

}  // namespace Engine::LayerNames
