#pragma once

#include "engine/base/TypeKey.h"
#include "engine/data/Json.h"
#include "engine/flow/Task.h"

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace Engine {

class Assets;

// How a type of asset is loaded. Types with described fields are read from JSON by `ReadAsset`. For any other
// type, specialise this in the header that declares the type:
//     static constexpr std::string_view Extension = ".ogg";
//     static std::shared_ptr<T> Load(Assets& assets, const std::string& address);
// `Load` throws if the file is missing or faulty. Pictures and sounds are the exception: their faults are
// logged, and a stand-in takes their place.
template <class T>
struct AssetLoader;

// The content of the game, found by address: the path below the assets folder, without the extension. An
// asset is loaded when first requested, then shared. Unused assets stay loaded until the next call of
// `ReleaseUnused`, for instance when the scene changes. Main thread only.
//
// "Palette.json", if the folder has one, names colours for all other assets to use.
class Assets {
public:
    // Files in `overridesFolder` take precedence over those in `folder`: tests bring their own scenes this
    // way.
    explicit Assets(std::string folder, std::string overridesFolder = {});
    ~Assets();
    Assets(const Assets&) = delete;
    Assets& operator=(const Assets&) = delete;
    // Returns the assets folder of the running program: the first one found beside it or in a folder above.
    // Throws if there is none. `program` is argv[0], used where the system can't report the executable's
    // path.
    static std::string FindFolder(const std::string& program);
    // The assets of the running game.
    static Assets& Current();

    // Throws an error that names the file if it is missing or faulty, except for pictures and sounds (see
    // `AssetLoader`).
    template <class T>
    std::shared_ptr<T> Load(std::string_view address) {
        if (auto found = _loadedAssets.find(KeyView{TypeKeyOf<T>(), address}); found != _loadedAssets.end())
            return std::static_pointer_cast<T>(found->second);
        Loading loading(*this, TypeKeyOf<T>(), address);
        std::shared_ptr<T> asset = AssetLoader<T>::Load(*this, std::string(address));
        Store({TypeKeyOf<T>(), std::string(address)}, asset);
        return asset;
    }
    // Returns null for an empty address, or after logging the error if `Load` throws.
    template <class T>
    std::shared_ptr<T> TryLoad(std::string_view address) {
        if (address.empty()) return nullptr;
        try {
            return Load<T>(address);
        } catch (...) {
            LogFailure(std::current_exception());
            return nullptr;
        }
    }

    // The path of the file for an address, even if there is no such file. If the content is derived and has
    // no file of its own (see `Likeness`), the path of the original file.
    std::string PathOf(std::string_view address, std::string_view extension) const;
    // The addresses of all files with this extension below a folder, in alphabetical order. Includes
    // addresses without files of their own (see `Likeness`).
    std::vector<std::string> List(std::string_view folder, std::string_view extension) const;
    // Reads a JSON file together with everything that it takes from other files (see `Likeness`).
    Json ReadJson(std::string_view address) const;
    // The address of a loaded asset. Empty if `asset` isn't a loaded asset.
    std::string AddressOf(const void* asset) const;

    // Releases assets that nobody else holds.
    void ReleaseUnused();

private:
    struct Key {
        TypeKey Type;
        std::string Address;
        bool operator==(const Key&) const = default;
    };
    // A key for lookups, which needs no copy of the address.
    struct KeyView {
        TypeKey Type;
        std::string_view Address;
        KeyView(TypeKey type, std::string_view address) : Type(type), Address(address) {}
        KeyView(const Key& key) : Type(key.Type), Address(key.Address) {}
        bool operator==(const KeyView&) const = default;
    };
    struct KeyHash {
        using is_transparent = void;
        std::size_t operator()(const KeyView& key) const {
            return std::hash<std::string_view>()(key.Address) ^ std::hash<TypeKey>()(key.Type);
        }
    };
    struct KeyEqual {
        using is_transparent = void;
        bool operator()(const KeyView& a, const KeyView& b) const { return a == b; }
    };
    // Exists while an asset is being loaded. Throws if that asset is being loaded already: it depends on
    // itself, so loading would never end.
    class Loading {
    public:
        Loading(Assets& assets, TypeKey type, std::string_view address);
        ~Loading() { _assets._keysBeingLoaded.pop_back(); }

    private:
        Assets& _assets;
    };
    void Store(Key key, std::shared_ptr<void> asset);
    static void LogFailure(const std::exception_ptr& error);

    std::string _folder;
    std::string _overridesFolder;
    std::unordered_map<Key, std::shared_ptr<void>, KeyHash, KeyEqual> _loadedAssets;
    std::unordered_map<const void*, std::string> _addresses;
    std::vector<Key> _keysBeingLoaded;
};

}  // namespace Engine
