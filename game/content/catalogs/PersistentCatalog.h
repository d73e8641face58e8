#pragma once

#include "engine/data/FileWriter.h"
#include "game/content/catalogs/ILevelCatalog.h"

#include <set>

namespace Quarro {

// The levels and maps made on this device, as JSON files in its data folder. If the game is killed while
// saving, each file is left in either its old or its new version.
class PersistentCatalog : public ILevelCatalog {
public:
    PersistentCatalog(std::string label, bool hasMap, const std::string& dataFolder);

    const std::string& Label() const override { return _label; }
    std::uint32_t StorageVersion() const override { return _storageVersion; }
    CatalogOptionsEnum Options() const override;

    // Returns the headers, the most recently updated level first.
    Task<std::vector<LevelMeta>> GetListAsync() override;
    Task<std::vector<LevelMeta>> GetListAsync(std::string stageId) override;
    Task<LevelPointer> SaveAsync(LevelPointer data) override;
    Task<LevelPointer> LoadAsync(std::string id, bool logMissing) override;
    Task<bool> DeleteAsync(std::string id) override;
    Task<MapPointer> SaveMapAsync(MapPointer data) override;
    Task<MapPointer> LoadMapAsync(std::string stageId, bool logMissing) override;
    bool IsUnreadable(const std::string& id) const override { return _unreadableIds.contains(id); }
    void SetReported(const std::string& stageId) override { _reportedMaps.insert(stageId); }

    // Completes all pending writes now.
    void FinishWrites() { _fileWriter.Finish(); }

    // The paths of a level's file, of its header's file, and of a stage's map. Each function throws if the id
    // can't be a file name. A level without a header file isn't listed.
    std::string LevelPath(const std::string& id) const;
    std::string MetaPath(const std::string& id) const;
    std::string MapPath(const std::string& stageId) const;

private:
    const std::string _label;
    const bool _hasMap;
    const std::string _levelsRoot;
    const std::string _mapsRoot;
    std::uint32_t _storageVersion = 0;
    // The ids of levels whose file couldn't be opened, and of stages whose map couldn't be opened or is
    // damaged.
    std::set<std::string> _unreadableIds;
    // Stages whose damaged map the player has been told about.
    std::set<std::string> _reportedMaps;
    FileWriter _fileWriter{FileWriter::FailurePolicy::GiveUp};
};

}  // namespace Quarro
