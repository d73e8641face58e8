#pragma once

#include "game/content/catalogs/BuiltInContent.h"

namespace Quarro {

// Levels and maps that come with the game.
class BuiltInLevelCatalog : public BuiltInLevelCatalogBase {
public:
    static void Describe(Description<BuiltInLevelCatalog>& fields);

    std::vector<LevelAssetEntry> Levels;
    std::vector<MapAssetEntry> Maps;
    // Listed as they stand here, for who plays them one after the other. Otherwise by their labels.
    bool KeepsOrder = false;

    // The same record each time.
    Task<LevelPointer> LoadAsync(std::string id, bool logMissing) override;
    Task<MapPointer> LoadMapAsync(std::string stageId, bool logMissing) override;

protected:
    Task<> CacheAsync() override;

private:
    BuiltInContent _content;
};

}  // namespace Quarro
