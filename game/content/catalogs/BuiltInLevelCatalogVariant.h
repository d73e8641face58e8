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

    // Returns the headers of the levels in `LevelOverrides`: all, or only those of one stage. Throws if there
    // is no such stage.
    Task<std::vector<LevelMeta>> GetOverridesAsync();
    Task<std::vector<LevelMeta>> GetOverridesAsync(std::string stageId);

    // Levels and maps from `BaseCatalog` are returned as copies.
    Task<LevelPointer> LoadAsync(std::string id, bool logMissing) override;
    Task<MapPointer> LoadMapAsync(std::string stageId, bool logMissing) override;
    // Throws for levels in `LevelOverrides`, which are read-only, and returns false for all others.
    Task<bool> DeleteAsync(std::string id) override;

protected:
    // Lists the levels of `BaseCatalog` that aren't replaced, then those in `LevelOverrides`.
    Task<> CacheAsync() override;

private:
    BuiltInContent _overrides;
};

}  // namespace Quarro
