#pragma once

#include "engine/data/Assets.h"
#include "engine/data/DataError.h"
#include "engine/data/Describe.h"
#include "engine/data/TypeRegistry.h"

namespace Engine {

// Reads a JSON asset, using the fields that its class describes. Unknown fields are errors. For a class with
// virtual methods, the file may name the registered class to create: {"type":"Door",...}. For an abstract
// class, it must.
template <Described T>
std::shared_ptr<T> ReadAsset(Assets& assets, const std::string& address) {
    Json json = assets.ReadJson(address);
    FieldContext context(true);
    try {
        std::shared_ptr<T> asset;
        if constexpr (std::is_polymorphic_v<T>) {
            if (std::is_abstract_v<T> || json.Find("type")) {
                std::unique_ptr<T> derived;
                FieldKind<std::unique_ptr<T>>::Read(derived, json, context);
                asset = std::move(derived);
            }
        }
        if constexpr (!std::is_abstract_v<T>) {
            if (!asset) {
                asset = std::make_shared<T>();
                DescriptionOf<T>().Read(asset.get(), json, context);
            }
        }
        if (!asset) throw DataError("it is empty");
        return asset;
    } catch (DataError& error) {
        error.PrependFile(assets.PathOf(address, ".json"));
        throw;
    }
}

template <Described T>
struct AssetLoader<T> {
    static constexpr std::string_view Extension = ".json";
    static std::shared_ptr<T> Load(Assets& assets, const std::string& address) {
        return ReadAsset<T>(assets, address);
    }
};

// Returns the asset's address, or null if there is no asset. Throws a `DataError` if the asset has no
// address, as it couldn't be loaded again.
Json AddressAsJson(const void* asset);

// A field that holds an asset. In JSON it is the asset's address. Reading the field loads the asset.
template <class T>
struct FieldKind<std::shared_ptr<T>> {
    static constexpr std::string_view Name = "asset";
    static void Read(std::shared_ptr<T>& value, const Json& json, FieldContext&) {
        value = nullptr;
        if (!json.IsNull() && !json.AsText().empty())
            value = Assets::Current().Load<std::remove_const_t<T>>(json.AsText());
    }
    static void Write(const std::shared_ptr<T>& value, Json& json, FieldContext&) {
        json = AddressAsJson(value.get());
    }
};

// A field that holds only an asset's address. `TryLoad` and `LoadOrThrow` load the asset.
template <class T>
class AssetRef {
public:
    std::string Address;

    bool IsEmpty() const { return Address.empty(); }
    // Returns null for an empty address, or if the asset can't be loaded, which is logged. Missing pictures
    // and sounds are replaced by stand-ins instead.
    std::shared_ptr<T> TryLoad() const { return Assets::Current().TryLoad<T>(Address); }
    // Returns null for an empty address. Throws if the asset can't be loaded and has no stand-in.
    std::shared_ptr<T> LoadOrThrow() const {
        return IsEmpty() ? nullptr : Assets::Current().Load<T>(Address);
    }
    bool operator==(const AssetRef&) const = default;
};

template <class T>
struct FieldKind<AssetRef<T>> {
    static constexpr std::string_view Name = "address";
    static void Read(AssetRef<T>& value, const Json& json, FieldContext& context) {
        FieldKind<std::string>::Read(value.Address, json, context);
    }
    static void Write(const AssetRef<T>& value, Json& json, FieldContext&) { json = value.Address; }
};

}  // namespace Engine
