/*
 * Makes texts fit for use as a single file name, refuses ids that aren't, and takes an asset's
 * name from its address.
 */
#include "game/content/records/FileNames.h"

#include "engine/data/Assets.h"

#include <algorithm>
#include <stdexcept>

namespace Quarro::FileNames {

static bool IsForbidden(char c) {
    // Where `char` is signed, the bytes of non-ASCII letters are negative and would pass for
    // control characters without the cast.
    return c == '/' || c == '\\' || static_cast<unsigned char>(c) < ' ' || c == 127;
}

std::string Sanitize(std::string_view text) {
    std::string name(text);
    std::ranges::replace_if(name, IsForbidden, '_');
    return name;
}

void CheckId(std::string_view id) {
    if (id.empty() || id.find("..") != std::string_view::npos || std::ranges::any_of(id, IsForbidden))
        throw std::invalid_argument("\"" + Sanitize(id) + "\" can't name a file");
}

std::string AssetName(const void* asset) {
    std::string address = Assets::Current().AddressOf(asset);
    // Without a slash, `rfind` gives `npos`, and adding 1 wraps to 0, which keeps the whole
    // address.
    return address.substr(address.rfind('/') + 1);
}

}  // namespace Quarro::FileNames
