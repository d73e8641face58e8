/*
 * Turns a held asset back into the address that `Assets` recorded when loading it.
 */
#include "engine/data/AssetField.h"

namespace Engine {

Json AddressAsJson(const void* asset) {
    if (!asset) return {};
    std::string address = Assets::Current().AddressOf(asset);
    if (address.empty()) throw DataError("an asset without an address can't be written");
    return address;
}

}  // namespace Engine
