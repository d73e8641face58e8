#pragma once

#include "game/content/catalogs/BuiltInLevelCatalogBase.h"

#include <unordered_map>

namespace Quarro {

// The levels and maps that a built-in catalog lists itself: for a variant, only its overrides. All callers
// get the same records, not copies.
class BuiltInContent {
public:
    // Reads the entries' assets. After every 50 ms of work, it waits for the next frame, except in repeatable
    // runs. Entries that can't be read, and maps of an unknown stage, are logged and left out. The arguments
    // must outlive the task.
    static Task<BuiltInContent> Read(const std::vector<LevelAssetEntry>& levels,
                                     const std::vector<MapAssetEntry>& maps, ILevelCatalog& catalog);

    // The levels' headers, in the order of the entries.
    const std::vector<LevelMeta>& Metas() const { return _metas; }
    // Null if there is no such level. If two entries have the same id, the later one counts.
    ILevelCatalog::LevelPointer FindLevel(const std::string& id) const;
    // Finds a map by the stage that is named in the map itself. Null if there is none.
    ILevelCatalog::MapPointer FindMap(const std::string& stageId) const;
    // Finds a map by the stage that is named in its `MapAssetEntry`. Null if there is none. If two entries
    // name the same stage, the earlier one's map is dropped, so `FindMap` doesn't find it either.
    ILevelCatalog::MapPointer FindMapByEntry(const std::string& id) const;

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
