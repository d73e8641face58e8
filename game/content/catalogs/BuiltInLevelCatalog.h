#pragma once

#include "game/content/catalogs/BuiltInContent.h"

namespace Quarro {

// Levels and maps that come with the game.
class BuiltInLevelCatalog : public BuiltInLevelCatalogBase {
public:
    static void Describe(Description<BuiltInLevelCatalog>& fields);

    std::vector<LevelAssetEntry> Levels;
    std::vector<MapAssetEntry> Maps;
    // Lists the levels in this order, for playing them one after another. Otherwise they are sorted by label.
    bool KeepsOrder = false;

    // Returns the same record each time.
    Task<LevelPointer> LoadAsync(std::string id, bool logMissing) override;
    Task<MapPointer> LoadMapAsync(std::string stageId, bool logMissing) override;

protected:
    Task<> CacheAsync() override;

private:
    BuiltInContent _content;
};

}  // namespace Quarro
