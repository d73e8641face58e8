#pragma once

#include "game/content/catalogs/BuiltInLevelCatalogBase.h"

#include <unordered_map>

namespace Quarro {

// The levels and maps that a built-in catalog lists itself, without those of its base. The records are
// shared, not copied.
class BuiltInContent {
public:
    // Pauses until the next frame after every 50 ms of work. Entries that can't be read, and maps of an
    // unknown stage, are logged and left out. The arguments must outlive the task.
    static Task<BuiltInContent> Read(const std::vector<LevelAssetEntry>& levels,
                                     const std::vector<MapAssetEntry>& maps, ILevelCatalog& catalog);

    // In the order of the entries.
    const std::vector<LevelMeta>& Metas() const { return _metas; }
    // Null if there is none. If two entries have the same id, the later one counts, here and below.
    ILevelCatalog::LevelPointer FindLevel(const std::string& id) const;
    // By the stage that the map itself names.
    ILevelCatalog::MapPointer FindMap(const std::string& stageId) const;
    // By the stage that its entry names.
    ILevelCatalog::MapPointer FindMapOfEntry(const std::string& id) const;

private:
    std::vector<LevelMeta> _metas;
    std::unordered_map<std::string, ILevelCatalog::LevelPointer> _levels;
    struct ListedMap {
        std::string EntryId;
        ILevelCatalog::MapPointer Map;
    };
    std::vector<ListedMap> _maps;
};

}  // namespace Quarro
