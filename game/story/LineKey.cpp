/*
 * Builds translation keys from enum names, so renaming an enumerator changes its keys.
 */
#include "game/story/LineKey.h"

#include <algorithm>
#include <cctype>

namespace Quarro {

std::string LineKey(std::string_view group, DialogIdEnum id, std::size_t lineIndex) {
    std::string name = EnumText(id);
    // std::tolower is undefined for negative values, hence unsigned char.
    std::ranges::transform(name, name.begin(), [](unsigned char c) { return std::tolower(c); });
    return std::string(group) + "." + name + "." + std::to_string(lineIndex + 1);
}

}  // namespace Quarro
