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

// How a type of asset comes from its file. To add one, specialise this:
//     static constexpr std::string_view Extension = ".json";
//     static std::shared_ptr<T> Load(Assets& assets, const std::string& address);
// `Load` throws if the file is faulty. Types with described fields need nothing: they are read from JSON.
template <class T>
struct AssetKind;

// The content of the game, found by address: the path below the assets folder, without the extension.
// An asset is loaded when first asked for and shared; it goes when nobody holds it and the game asks for the
// room, between scenes. Main thread only.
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
        std::shared_ptr<void>& asset = Find(KeyOf<T>(), address);
        if (!asset) {
            Loading loading(*this, KeyOf<T>(), address);
            // Loading may ask for others, so the place is looked up anew.
            std::shared_ptr<T> loaded = AssetKind<T>::Load(*this, std::string(address));
            Find(KeyOf<T>(), address) = loaded;
            return loaded;
        }
        return std::static_pointer_cast<T>(asset);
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

    // Lets go what nobody holds.
    void ReleaseUnused();

private:
    struct Key {
        TypeKey Type;
        std::string Address;
        bool operator==(const Key&) const = default;
    };
    struct KeyHash {
        std::size_t operator()(const Key& key) const {
            return std::hash<std::string>()(key.Address) ^ std::hash<TypeKey>()(key.Type);
        }
    };
    // Stands while an asset is being loaded. Throws if it is being loaded already: it would never end.
    class Loading {
    public:
        Loading(Assets& assets, TypeKey type, std::string_view address);
        ~Loading() { _assets._beingLoaded.pop_back(); }

    private:
        Assets& _assets;
    };
    std::shared_ptr<void>& Find(TypeKey type, std::string_view address);
    static void LogFailure(const std::exception_ptr& error);

    std::string _folder;
    std::string _before;
    std::unordered_map<Key, std::shared_ptr<void>, KeyHash> _loaded;
    std::vector<Key> _beingLoaded;
};

}  // namespace Engine
