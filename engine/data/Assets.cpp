/*
 * Maps addresses to files and keeps the record of what has been loaded. Paths go through `PathOf`,
 * which applies derived content and overrides, so reading and listing agree on what exists. `Load`
 * guards each load with a `Loading`, then calls `Store`, which fills two maps that `ReleaseUnused`
 * empties together. The current assets and their likeness are shared by the whole program, so only
 * one `Assets` may exist at a time.
 */
#include "engine/data/Assets.h"

#include "engine/base/ColorText.h"
#include "engine/base/Log.h"
#include "engine/data/DataError.h"
#include "engine/data/Describe.h"
#include "engine/data/Likeness.h"

#include <algorithm>
#include <filesystem>
#include <stdexcept>

namespace Engine {

namespace {

Assets* current = nullptr;
// Which files in the current assets are derived from others.
Likeness likeness;

}  // namespace

Assets::Assets(std::string folder, std::string overridesFolder)
    : _folder(std::move(folder)), _overridesFolder(std::move(overridesFolder)) {
    if (current) throw std::logic_error("a second set of assets");
    if (std::filesystem::exists(PathOf("Palette", ".json"))) {
        SetPalette(FromJson<ColorPalette>(ReadJson("Palette")));
    }
    // `PathOf` and `List` consult `likeness` themselves. Until this assignment is complete they
    // see it empty, so they find only real files.
    if (std::filesystem::exists(PathOf("Likeness", ".json"))) {
        likeness = Likeness(ReadJson("Likeness"), [this](std::string_view folder, std::string_view ending) {
            return List(folder, ending);
        });
    }
    // Set last: if reading fails above, the destructor won't run, and `current` mustn't point to a
    // half-built object.
    current = this;
}

Assets::~Assets() {
    // Some assets hold others. This releases each one before the assets that it holds.
    ReleaseUnused();
    SetPalette({});
    likeness = {};
    current = nullptr;
}

std::string Assets::FindFolder(const std::string& program) {
    namespace fs = std::filesystem;
    std::error_code error;
    fs::path folder = fs::canonical("/proc/self/exe", error);
    if (error) folder = fs::absolute(program);
    // Starts at the executable itself. For "/a/b/run" it tries "/a/b/assets", "/a/assets" and
    // "/assets", then stops at the root.
    for (; folder.has_relative_path(); folder = folder.parent_path()) {
        if (fs::is_directory(folder.parent_path() / "assets"))
            return (folder.parent_path() / "assets").string();
    }
    throw std::runtime_error("there is no assets folder beside the program");
}

Assets& Assets::Current() {
    if (!current) throw std::logic_error("there are no assets yet");
    return *current;
}

std::string Assets::PathOf(std::string_view address, std::string_view extension) const {
    const auto& copies = likeness.Copies();
    // Derived content has no file of its own, so the original's address is used from here on, for
    // the overrides too.
    if (auto copy = copies.find(address); copy != copies.end()) address = copy->second.Original;
    std::string file = "/" + std::string(address) + std::string(extension);
    if (!_overridesFolder.empty() && std::filesystem::exists(_overridesFolder + file))
        return _overridesFolder + file;
    return _folder + file;
}

std::vector<std::string> Assets::List(std::string_view folder, std::string_view extension) const {
    namespace fs = std::filesystem;
    std::vector<std::string> addresses;
    for (const std::string& base : {_folder, _overridesFolder}) {
        fs::path root = fs::path(base) / folder;
        // Without an overrides folder, the base is empty and the path would be relative to the
        // working directory.
        if (base.empty() || !fs::is_directory(root)) continue;
        // Joining with an empty name adds the trailing slash, so that it is cut off too:
        // "assets/levels/a.json" loses 7 characters in front and 5 at the end, leaving "levels/a".
        const std::size_t baseLength = (fs::path(base) / "").native().size();
        for (const fs::directory_entry& entry : fs::recursive_directory_iterator(root)) {
            std::string_view path = entry.path().native();
            if (!path.ends_with(extension) || !entry.is_regular_file()) continue;
            addresses.emplace_back(path.substr(baseLength, path.size() - baseLength - extension.size()));
        }
    }
    if (extension == ".json") {
        std::string prefix = folder.empty() ? "" : std::string(folder) + "/";
        const auto& copies = likeness.Copies();
        // The copies are sorted by address, so those below the folder are adjacent. The slash in
        // the prefix keeps out folders whose names merely begin the same.
        for (auto copy = copies.lower_bound(prefix); copy != copies.end() && copy->first.starts_with(prefix);
             ++copy)
            addresses.push_back(copy->first);
    }
    std::ranges::sort(addresses);
    // A file that is in both folders was added twice. `unique` only finds neighbours, so sorting
    // must come first.
    addresses.erase(std::ranges::unique(addresses).begin(), addresses.end());
    return addresses;
}

Json Assets::ReadJson(std::string_view address) const {
    return likeness.Read(std::string(address),
                         [this](const std::string& file) { return Json::Load(PathOf(file, ".json")); });
}

std::string Assets::AddressOf(const void* asset) const {
    auto found = _addresses.find(asset);
    return found == _addresses.end() ? std::string() : found->second;
}

void Assets::ReleaseUnused() {
    // Repeats until no more assets are released: one may have been the last to hold another.
    std::size_t previousCount;
    do {
        previousCount = _loadedAssets.size();
        std::vector<std::shared_ptr<void>> unused;
        std::erase_if(_loadedAssets, [&](auto& entry) {
            // A count of 1 means that only this map holds the asset.
            if (entry.second.use_count() > 1) return false;
            _addresses.erase(entry.second.get());
            // Keeps the asset alive until `erase_if` is done. Its destructor may release other
            // assets, whose lower counts the next round then sees.
            unused.push_back(std::move(entry.second));
            return true;
        });
    } while (_loadedAssets.size() != previousCount);
}

Assets::Loading::Loading(Assets& assets, TypeKey type, std::string_view address) : _assets(assets) {
    Key key{type, std::string(address)};
    // Both type and address must match, so one file may be loaded as two types at once. Nested
    // loads form a stack. If this throws, nothing was pushed, and as the destructor doesn't run,
    // nothing is popped.
    if (std::ranges::find(assets._keysBeingLoaded, key) != assets._keysBeingLoaded.end())
        throw DataError("\"" + key.Address + "\" depends on itself");
    assets._keysBeingLoaded.push_back(std::move(key));
}

void Assets::Store(Key key, std::shared_ptr<void> asset) {
    // Copies the address before the next line moves the key away.
    _addresses[asset.get()] = key.Address;
    _loadedAssets[std::move(key)] = std::move(asset);
}

void Assets::LogFailure(const std::exception_ptr& error) { Log::Error(Log::MessageOf(error)); }

}  // namespace Engine
