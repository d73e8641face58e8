#pragma once

#include "engine/data/AssetField.h"
#include "engine/flow/Disposables.h"
#include "engine/flow/Promise.h"
#include "engine/flow/Stream.h"
#include "game/content/catalogs/ILevelCatalog.h"

namespace Quarro {

// A level that comes with the game.
struct LevelAssetEntry {
    static void Describe(Description<LevelAssetEntry>& fields);

    std::string Id;
    AssetRef<LevelData> Asset;
};
// A map that comes with the game.
struct MapAssetEntry {
    static void Describe(Description<MapAssetEntry>& fields);

    // The id of the map's stage.
    std::string Id;
    // Names the storage slot for the player's progress on the map. If empty, his progress isn't saved.
    std::string ProgressId;
    AssetRef<MapData> Asset;
};

// Base of the catalogs that come with the game, which are read-only assets. All their levels and maps are
// read as soon as one is needed, spread over several frames.
class BuiltInLevelCatalogBase : public ILevelCatalog {
public:
    static void Describe(Description<BuiltInLevelCatalogBase>& fields);

    std::string CatalogLabel = "Production";
    // A note for developers; the game doesn't show it.
    std::string CatalogDescription;

    const std::string& Label() const override { return CatalogLabel; }
    std::uint32_t StorageVersion() const override { return _storageVersion; }
    CatalogOptionsEnum Options() const override {
        return _hasMap ? CatalogOptionsEnum::HasMap : CatalogOptionsEnum::None;
    }

    // Reads the levels and maps, unless that has already been done. Throws if it fails; the next call then
    // tries again.
    Task<> ForceRefresh();

    Task<std::vector<LevelMeta>> GetListAsync() override;
    Task<std::vector<LevelMeta>> GetListAsync(std::string stageId) override;
    // Saving and deleting throw, since the catalog is read-only.
    Task<LevelPointer> SaveAsync(LevelPointer data) override;
    Task<bool> DeleteAsync(std::string id) override;
    Task<MapPointer> SaveMapAsync(MapPointer data) override;

protected:
    virtual Task<> CacheAsync() = 0;

    // The headers of all levels, in the order in which `GetListAsync` returns them. Filled by `CacheAsync`.
    std::vector<LevelMeta> _allLevelMetas;

private:
    Task<> Refresh(Promise<Unit> refreshPromise);

    bool _hasMap = true;
    std::uint32_t _storageVersion = 0;
    // Completed once the levels and maps have been read. Empty until the first read begins, and again after a
    // failed one.
    std::optional<Promise<Unit>> _refreshPromise;
    Disposables _disposables;
};

}  // namespace Quarro
