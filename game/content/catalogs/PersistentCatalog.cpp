#include "game/content/catalogs/PersistentCatalog.h"

#include "engine/base/Log.h"
#include "engine/data/DataError.h"
#include "engine/data/Describe.h"
#include "engine/data/SafeFile.h"
#include "engine/flow/Workers.h"
#include "game/content/items/StagesDatabase.h"
#include "game/content/records/FileNames.h"

#include <algorithm>
#include <filesystem>

namespace Quarro {

namespace fs = std::filesystem;

namespace {

// A record's file, read on a worker thread. `ReadRecord` converts it on the main thread, because the worlds
// and stages that it refers to can only be looked up there.
struct LoadedFile {
    std::string Path;
    Json Content;
};

std::optional<LoadedFile> LoadFile(const std::string& path) {
    if (!SafeFile::Exists(path)) return std::nullopt;
    return LoadedFile{path, Json::Load(path)};
}

// Moves a damaged file aside, so that a new one can be saved in its place.
void MoveDamagedAside(const std::string& path) {
    try {
        SafeFile::SetAside(path);
    } catch (...) {
        Log::Exception("keeping a damaged file", std::current_exception());
    }
}

template <class Record>
Record ReadRecord(const LoadedFile& file) {
    try {
        file.Content.AsObject();
        return FromJson<Record>(file.Content);
    } catch (DataError& error) {
        error.PrependFile(file.Path);
        throw;
    }
}

// Reads a level's header from the level's own file, which contains it too. None if that can't be read either.
std::optional<LoadedFile> LoadHeaderFromLevelFile(const std::string& headerPath) {
    try {
        std::string levelPath = fs::path(headerPath).replace_extension(".lv").string();
        return LoadedFile{headerPath, Json::Load(levelPath).At("l")};
    } catch (const std::exception&) {
        return std::nullopt;
    }
}

// Returns the headers of all levels in the folder. If a header's file can't be read or isn't JSON, logs
// that and takes the header from the level's own file. If that fails too, leaves the level out.
std::vector<LoadedFile> LoadHeaders(const std::string& folder) {
    std::vector<std::string> paths;
    if (!fs::is_directory(folder)) return {};
    std::error_code failure;
    for (const fs::directory_entry& entry : fs::directory_iterator(folder)) {
        if (entry.is_regular_file(failure) && entry.path().extension() == ".mt")
            paths.push_back(entry.path().string());
    }
    std::ranges::sort(paths);
    std::vector<LoadedFile> headers;
    for (const std::string& path : paths) {
        try {
            headers.push_back({path, Json::Load(path)});
        } catch (const std::exception& error) {
            Log::Error(error.what());
            if (std::optional<LoadedFile> header = LoadHeaderFromLevelFile(path))
                headers.push_back(std::move(*header));
        }
    }
    return headers;
}

// Returns a record as text. Throws if the game couldn't load that text again.
template <class Record>
std::string ToVerifiedText(const Record& record) {
    Json json = ToJson(record);
    FromJson<Record>(json);
    return json.ToText();
}

}  // namespace

PersistentCatalog::PersistentCatalog(std::string label, bool hasMap, const std::string& dataFolder)
    : _label(std::move(label)),
      _hasMap(hasMap),
      _levelsRoot(dataFolder + "/LevelEditor"),
      _mapsRoot(dataFolder + "/MapEditor") {
    // The game can go on without the folders: there is nothing to list, and the editors report that saving
    // fails.
    for (const std::string& folder : {_levelsRoot, _mapsRoot}) {
        std::error_code failure;
        fs::create_directories(folder, failure);
        if (failure) Log::Error("Levels and maps can't be saved in " + folder + ": " + failure.message());
    }
}

CatalogOptionsEnum PersistentCatalog::Options() const {
    using enum CatalogOptionsEnum;
    CatalogOptionsEnum levels = AllowWrite | AllowDelete | AllowRuntimeAddLevel;
    return _hasMap ? levels | HasMap | AllowRuntimeAddMap : levels;
}

std::string PersistentCatalog::LevelPath(const std::string& id) const {
    FileNames::CheckId(id);
    return _levelsRoot + "/" + id + ".lv";
}

std::string PersistentCatalog::MetaPath(const std::string& id) const {
    FileNames::CheckId(id);
    return _levelsRoot + "/" + id + ".mt";
}

std::string PersistentCatalog::MapPath(const std::string& stageId) const {
    FileNames::CheckId(stageId);
    return _mapsRoot + "/" + stageId + ".mp";
}

Task<std::vector<LevelMeta>> PersistentCatalog::GetListAsync() {
    auto self = shared_from_this();
    std::vector<LevelMeta> levels;
    try {
        auto load = [folder = _levelsRoot] { return LoadHeaders(folder); };
        std::vector<LoadedFile> files = co_await RunOnWorker(std::move(load));
        for (const LoadedFile& file : files) {
            try {
                LevelMeta level = ReadRecord<LevelMeta>(file);
                // A file copied by hand still contains the original's id, and would be mistaken for the
                // original.
                if (fs::path(file.Path).stem() != level.Id) continue;
                level.Validate(this);
                levels.push_back(std::move(level));
            } catch (const DataError& error) {
                Log::Error(error.what());
            }
        }
    } catch (...) {
        Log::Exception("listing levels", std::current_exception());
    }
    std::ranges::stable_sort(levels, std::greater(), &LevelMeta::Updated);
    co_return levels;
}

Task<std::vector<LevelMeta>> PersistentCatalog::GetListAsync(std::string stageId) {
    std::vector<LevelMeta> levels = co_await GetListAsync();
    co_return FilterByStage(levels, stageId);
}

Task<ILevelCatalog::LevelPointer> PersistentCatalog::SaveAsync(LevelPointer data) {
    auto self = shared_from_this();
    try {
        auto copy = std::make_shared<LevelData>(data->Copy());
        copy->Validate(this);
        _storageVersion = NextVersion(_storageVersion);
        // The header is written last, because a level is listed as soon as it has one.
        Promise<bool> saved = _fileWriter.Write({{LevelPath(data->Id()), ToVerifiedText(*copy)},
                                                 {MetaPath(data->Id()), ToJson(copy->Meta).ToText()}});
        if (co_await saved) co_return copy;
    } catch (...) {
        Log::Exception("saving a level", std::current_exception());
    }
    co_return nullptr;
}

Task<ILevelCatalog::LevelPointer> PersistentCatalog::LoadAsync(std::string id, bool logMissing) {
    auto self = shared_from_this();
    try {
        std::string path = LevelPath(id);
        if (_fileWriter.FindUnsaved(path)) _fileWriter.Finish();
        auto load = [path] { return LoadFile(path); };
        std::optional<LoadedFile> file = co_await RunOnWorker(std::move(load));
        _unreadableIds.erase(id);
        if (file) {
            auto level = std::make_shared<LevelData>(ReadRecord<LevelData>(*file));
            level->Validate(this);
            co_return level;
        }
        if (logMissing) Log::Warning("Level " + id + " wasn't found!");
    } catch (const DataError&) {
        Log::Exception("loading a level", std::current_exception());
        MoveDamagedAside(LevelPath(id));
    } catch (...) {
        Log::Exception("loading a level", std::current_exception());
        _unreadableIds.insert(id);
    }
    co_return nullptr;
}

Task<bool> PersistentCatalog::DeleteAsync(std::string id) {
    auto self = shared_from_this();
    try {
        _storageVersion = NextVersion(_storageVersion);
        Promise<bool> deleted =
            _fileWriter.Write({{LevelPath(id), std::nullopt}, {MetaPath(id), std::nullopt}});
        co_return co_await deleted;
    } catch (...) {
        Log::Exception("deleting a level", std::current_exception());
    }
    co_return false;
}

Task<ILevelCatalog::MapPointer> PersistentCatalog::SaveMapAsync(MapPointer data) {
    auto self = shared_from_this();
    try {
        std::string path = MapPath(data->Stage() ? data->Stage()->ResourceId : "");
        _storageVersion = NextVersion(_storageVersion);
        Promise<bool> saved = _fileWriter.Write({{path, ToVerifiedText(*data)}});
        if (co_await saved) co_return data;
    } catch (...) {
        Log::Exception("saving a map", std::current_exception());
    }
    co_return nullptr;
}

Task<ILevelCatalog::MapPointer> PersistentCatalog::LoadMapAsync(std::string stageId, bool logMissing) {
    auto self = shared_from_this();
    try {
        std::string path = MapPath(stageId);
        if (_fileWriter.FindUnsaved(path)) _fileWriter.Finish();
        auto load = [path] { return LoadFile(path); };
        std::optional<LoadedFile> file = co_await RunOnWorker(std::move(load));
        _unreadableIds.erase(stageId);
        if (file) {
            auto map = std::make_shared<MapData>(ReadRecord<MapData>(*file));
            if (map->Stage()) map->Meta.ProgressId = "local_" + map->Stage()->ResourceId;
            co_return map;
        }
        // A damaged map that an earlier call moved aside counts as unreadable until the player has been told.
        if (!_reportedMaps.contains(stageId) && SafeFile::Exists(path + ".damaged"))
            _unreadableIds.insert(stageId);
        if (logMissing) Log::Warning("Map for stage " + stageId + " wasn't found!");
    } catch (const DataError&) {
        Log::Exception("loading a map", std::current_exception());
        MoveDamagedAside(MapPath(stageId));
        _unreadableIds.insert(stageId);
    } catch (...) {
        Log::Exception("loading a map", std::current_exception());
        _unreadableIds.insert(stageId);
    }
    co_return nullptr;
}

}  // namespace Quarro
