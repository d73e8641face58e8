/*
 * Keeps the list of registered asset types and picks the most specific match for a file.
 */
#include "engine/data/AssetType.h"

#include <vector>

namespace Engine {

namespace {

std::vector<AssetType>& Types() {
    // Registrations run while static objects are initialised, in no fixed order between source
    // files. Creating the list on first use ensures that it exists by then.
    static std::vector<AssetType> types;
    return types;
}

bool IsWithin(std::string_view address, std::string_view root) {
    // The slash keeps "fonts" from matching "fontsets/a". An empty root matches every address, but
    // loses to any longer match.
    return root.empty() || address == root ||
           (address.starts_with(root) && address.substr(root.size()).starts_with('/'));
}

}  // namespace

void AssetType::Register(const AssetType& type) { Types().push_back(type); }

const AssetType* AssetType::Find(std::string_view address, std::string_view extension) {
    const AssetType* mostSpecific = nullptr;
    for (const AssetType& type : Types()) {
        if (type.Extension != extension || !IsWithin(address, type.Root)) continue;
        if (!mostSpecific || type.Root.size() > mostSpecific->Root.size()) mostSpecific = &type;
    }
    return mostSpecific;
}

}  // namespace Engine
