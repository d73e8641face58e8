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

// How a type of asset comes from its file. To add one, specialise this in the header that declares the type:
//     static constexpr std::string_view Extension = ".json";
//     static std::shared_ptr<T> Load(Assets& assets, const std::string& address);
// `Load` throws if the file is faulty. Types with described fields need nothing: they are read from JSON.
template <class T>
struct AssetKind;

// The content of the game, found by address: the path below the assets folder, without the extension.
// An asset is loaded when first asked for, and shared. One that nobody holds stays until the next
// `ReleaseUnused`: between scenes, and when one moves on to another level or place. Main thread only.
//
// "Palette.json", if the folder has one, gives colours names that all other assets can use.
class Assets {
public:
    // Files of a second folder come before those of the first: tests bring their own scenes in this way.
    explicit Assets(std::string folder, std::string before = {});
    ~Assets();
    Assets(const Assets&) = delete;
    Assets& operator=(const Assets&) = delete;
    // The assets that belong to a program: in the first folder above it that has any.
    static std::string FolderBeside(const std::string& program);
    // The one that the running game uses.
    static Assets& Current();

    // Throws an error that names the file if there is none or it is faulty.
    template <class T>
    std::shared_ptr<T> Load(std::string_view address) {
        if (auto found = _loaded.find(Place{KeyOf<T>(), address}); found != _loaded.end())
            return std::static_pointer_cast<T>(found->second);
        Loading loading(*this, KeyOf<T>(), address);
        std::shared_ptr<T> loaded = AssetKind<T>::Load(*this, std::string(address));
        Keep({KeyOf<T>(), std::string(address)}, loaded);
        return loaded;
    }
    // The same for what may be missing or faulty: logs why and answers none.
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

    // The file of an address, also if there is none.
    std::string PathOf(std::string_view address, std::string_view extension) const;
    // All files below a folder with this extension, as addresses in alphabetical order.
    std::vector<std::string> List(std::string_view folder, std::string_view extension) const;
    Json ReadJson(std::string_view address) const;
    // Where a loaded asset is from; empty if it is none.
    std::string AddressOf(const void* asset) const;

    // Lets go what nobody holds.
    void ReleaseUnused();

private:
    struct Key {
        TypeKey Type;
        std::string Address;
        bool operator==(const Key&) const = default;
    };
    // The same to search for, without a text of its own.
    struct Place {
        TypeKey Type;
        std::string_view Address;
        Place(TypeKey type, std::string_view address) : Type(type), Address(address) {}
        Place(const Key& key) : Type(key.Type), Address(key.Address) {}
        bool operator==(const Place&) const = default;
    };
    struct PlaceHash {
        using is_transparent = void;
        std::size_t operator()(const Place& place) const {
            return std::hash<std::string_view>()(place.Address) ^ std::hash<TypeKey>()(place.Type);
        }
    };
    struct SamePlace {
        using is_transparent = void;
        bool operator()(const Place& a, const Place& b) const { return a == b; }
    };
    // Stands while an asset is being loaded. Throws if it is being loaded already: it would never end.
    class Loading {
    public:
        Loading(Assets& assets, TypeKey type, std::string_view address);
        ~Loading() { _assets._beingLoaded.pop_back(); }

    private:
        Assets& _assets;
    };
    void Keep(Key key, std::shared_ptr<void> asset);
    static void LogFailure(const std::exception_ptr& error);

    std::string _folder;
    std::string _before;
    std::unordered_map<Key, std::shared_ptr<void>, PlaceHash, SamePlace> _loaded;
    std::unordered_map<const void*, std::string> _addresses;
    std::vector<Key> _beingLoaded;
};

}  // namespace Engine
