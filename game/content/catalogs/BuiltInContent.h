#pragma once

#include "game/content/catalogs/BuiltInLevelCatalogBase.h"

#include <unordered_map>

namespace Quarro {

// The levels and maps that one built-in catalog lists itself. Headers and maps are read at once, the rest of
// a level when it is first loaded; from then on all share it.
class BuiltInContent {
public:
    // Waits for the next frame after each 50 ms. Throws if a level's header can't be read. A map that can't
    // be read, or whose stage is not known, is logged and left out. All three must live longer than the task.
    static Task<BuiltInContent> Read(const std::vector<LevelAssetEntry>& levels,
                                     const std::vector<MapAssetEntry>& maps, ILevelCatalog& catalog);

    // In the order of the entries.
    const std::vector<LevelMeta>& Metas() const { return _metas; }
    // Of two levels with one id, the later one.
    bool HasLevel(const std::string& id) const { return _levels.contains(id); }
    // Both give none if there is none, or none that can be read, which the log tells.
    ILevelCatalog::LevelPointer LoadLevel(const std::string& id, ILevelCatalog& catalog);
    ILevelCatalog::MapPointer FindMap(const std::string& stageId) const;

private:
    struct LazyLevelData {
        AssetRef<LevelData> Asset;
        ILevelCatalog::LevelPointer Data;
    };

    std::vector<LevelMeta> _metas;
    std::unordered_map<std::string, LazyLevelData> _levels;
    std::vector<ILevelCatalog::MapPointer> _maps;
};

}  // namespace Quarro
