#include "engine/data/AssetType.h"

#include <vector>

namespace Engine {

namespace {

std::vector<AssetType>& Types() {
    static std::vector<AssetType> types;
    return types;
}

bool IsBelow(std::string_view address, std::string_view root) {
    return root.empty() || address == root ||
           (address.starts_with(root) && address.substr(root.size()).starts_with('/'));
}

}  // namespace

void AssetType::Register(const AssetType& type) { Types().push_back(type); }

const AssetType* AssetType::Of(std::string_view address, std::string_view extension) {
    const AssetType* nearest = nullptr;
    for (const AssetType& type : Types()) {
        if (type.Extension != extension || !IsBelow(address, type.Root)) continue;
        if (!nearest || type.Root.size() > nearest->Root.size()) nearest = &type;
    }
    return nearest;
}

}  // namespace Engine
