#include "engine/data/AssetType.h"

#include <vector>

namespace Engine {

namespace {

std::vector<AssetType>& Types() {
    static std::vector<AssetType> types;
    return types;
}

bool IsBelow(std::string_view address, std::string_view place) {
    return place.empty() || address == place ||
           (address.starts_with(place) && address.substr(place.size()).starts_with('/'));
}

}  // namespace

void AssetType::Register(const AssetType& type) { Types().push_back(type); }

const AssetType* AssetType::Of(std::string_view address, std::string_view extension) {
    const AssetType* nearest = nullptr;
    for (const AssetType& type : Types()) {
        if (type.Extension != extension || !IsBelow(address, type.Place)) continue;
        if (!nearest || type.Place.size() > nearest->Place.size()) nearest = &type;
    }
    return nearest;
}

}  // namespace Engine
