#pragma once

#include "game/content/catalogs/BuiltInContent.h"

namespace Quarro {

// Levels and maps that come with the game, listed by their label.
class BuiltInLevelCatalog : public BuiltInLevelCatalogBase {
public:
    static void Describe(Description<BuiltInLevelCatalog>& fields);

    std::vector<LevelAssetEntry> Levels;
    std::vector<MapAssetEntry> Maps;

    // The same record each time.
    Task<LevelPointer> LoadAsync(std::string id, bool logMissing) override;
    Task<MapPointer> LoadMapAsync(std::string stageId, bool logMissing) override;

protected:
    Task<> CacheAsync() override;

private:
    BuiltInContent _content;
};

}  // namespace Quarro
