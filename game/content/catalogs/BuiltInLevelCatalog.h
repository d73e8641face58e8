#pragma once

#include "game/content/catalogs/BuiltInContent.h"

namespace Quarro {

// Levels and maps that come with the game.
class BuiltInLevelCatalog : public BuiltInLevelCatalogBase {
public:
    static void Describe(Description<BuiltInLevelCatalog>& fields);

    std::vector<LevelAssetEntry> Levels;
    std::vector<MapAssetEntry> Maps;
    // Whether levels are listed in the order of `Levels`, for playing them one after another. Otherwise they
    // are sorted by label.
    bool KeepsOrder = false;

    // Loading returns the same record each time, not a copy.
    Task<LevelPointer> LoadAsync(std::string id, bool logMissing) override;
    Task<MapPointer> LoadMapAsync(std::string stageId, bool logMissing) override;

protected:
    Task<> CacheAsync() override;

private:
    BuiltInContent _content;
};

}  // namespace Quarro
