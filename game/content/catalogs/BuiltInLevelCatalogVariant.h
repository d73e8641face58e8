#pragma once

#include "game/content/catalogs/BuiltInContent.h"

namespace Quarro {

// A variant of another catalog, with some levels and maps replaced or added.
class BuiltInLevelCatalogVariant : public BuiltInLevelCatalogBase {
public:
    static void Describe(Description<BuiltInLevelCatalogVariant>& fields);

    std::shared_ptr<BuiltInLevelCatalogBase> BaseCatalog;
    std::vector<LevelAssetEntry> LevelOverrides;
    std::vector<MapAssetEntry> MapOverrides;

    // Its own levels, without those of the base. Throws if there is no such stage.
    Task<std::vector<LevelMeta>> GetOverridesAsync();
    Task<std::vector<LevelMeta>> GetOverridesAsync(std::string stageId);

    // Levels and maps from the base are copies.
    Task<LevelPointer> LoadAsync(std::string id, bool logMissing) override;
    Task<MapPointer> LoadMapAsync(std::string stageId, bool logMissing) override;
    // Throws for its own levels, and returns false for others.
    Task<bool> DeleteAsync(std::string id) override;

protected:
    // The base's levels that are not replaced, then its own.
    Task<> CacheAsync() override;

private:
    BuiltInContent _overrides;
};

}  // namespace Quarro
