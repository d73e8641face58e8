#pragma once

#include "game/content/catalogs/BuiltInLevelCatalogBase.h"

#include <unordered_map>

namespace Quarro {

// A built-in catalog's own levels and maps. For a `BuiltInLevelCatalogVariant`, these are only its overrides.
// All callers get the same records, not copies.
class BuiltInContent {
public:
    // Reads the entries' assets. After every 50 ms of work, it waits for the next frame, except in repeatable
    // runs. Entries that can't be read, and maps of an unknown stage, are logged and left out. The arguments
    // must outlive the task.
    static Task<BuiltInContent> Read(const std::vector<LevelAssetEntry>& levels,
                                     const std::vector<MapAssetEntry>& maps, ILevelCatalog& catalog);

    // The levels' headers, in the order of the entries.
    const std::vector<LevelMeta>& Metas() const { return _metas; }
    // Null if there is no such level. If two entries have the same id, the later one is used.
    ILevelCatalog::LevelPointer FindLevel(const std::string& id) const;
    // Finds a map by the stage that is named in the map's file. Null if there is none.
    ILevelCatalog::MapPointer FindMap(const std::string& stageId) const;
    // Finds a map by the id of its catalog entry (`MapAssetEntry::Id`). Null if there is none. If two entries
    // have the same id, `Read` drops the earlier one's map, so `FindMap` can't find it either.
    ILevelCatalog::MapPointer FindMapByEntryId(const std::string& entryId) const;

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
