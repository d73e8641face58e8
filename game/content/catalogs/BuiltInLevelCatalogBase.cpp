#include "game/content/catalogs/BuiltInLevelCatalogBase.h"

#include "engine/data/AssetType.h"

#include <stdexcept>

namespace Quarro {

REGISTER_ASSET(BuiltInLevelCatalogBase, "catalogs");
REGISTER_ASSET(LevelData, "levels");
REGISTER_ASSET(MapData, "maps");

void LevelAssetEntry::Describe(Description<LevelAssetEntry>& fields) {
    fields.Add("Id", &LevelAssetEntry::Id).Add("Asset", &LevelAssetEntry::Asset);
}

void MapAssetEntry::Describe(Description<MapAssetEntry>& fields) {
    fields.Add("Id", &MapAssetEntry::Id)
        .Add("ProgressId", &MapAssetEntry::ProgressId)
        .Add("Asset", &MapAssetEntry::Asset);
}

void BuiltInLevelCatalogBase::Describe(Description<BuiltInLevelCatalogBase>& fields) {
    fields.Add("CatalogLabel", &BuiltInLevelCatalogBase::CatalogLabel)
        .Add("CatalogDescription", &BuiltInLevelCatalogBase::CatalogDescription)
        .Add("HasMap", &BuiltInLevelCatalogBase::_hasMap);
}

Task<> BuiltInLevelCatalogBase::ForceRefresh() {
    auto self = shared_from_this();
    Promise<Unit> refreshPromise = _refreshPromise.value_or(Promise<Unit>());
    if (!_refreshPromise) {
        _refreshPromise = refreshPromise;
        _disposables.Run(Refresh(refreshPromise));
    }
    co_await refreshPromise;
}

Task<> BuiltInLevelCatalogBase::Refresh(Promise<Unit> refreshPromise) {
    try {
        co_await CacheAsync();
        _storageVersion = NextVersion(_storageVersion);
        refreshPromise.Set();
    } catch (...) {
        _refreshPromise.reset();
        refreshPromise.Fail(std::current_exception());
    }
}

Task<std::vector<LevelMeta>> BuiltInLevelCatalogBase::GetListAsync() {
    auto self = shared_from_this();
    co_await ForceRefresh();
    co_return _allLevelMetas;
}

Task<std::vector<LevelMeta>> BuiltInLevelCatalogBase::GetListAsync(std::string stageId) {
    auto self = shared_from_this();
    co_await ForceRefresh();
    co_return FilterByStage(_allLevelMetas, stageId);
}

template <class T>
static Task<T> ThrowReadOnly() {
    throw std::logic_error(ILevelCatalog::ReadOnlyError);
    co_return T();
}

Task<ILevelCatalog::LevelPointer> BuiltInLevelCatalogBase::SaveAsync(LevelPointer) {
    return ThrowReadOnly<LevelPointer>();
}
Task<bool> BuiltInLevelCatalogBase::DeleteAsync(std::string) { return ThrowReadOnly<bool>(); }
Task<ILevelCatalog::MapPointer> BuiltInLevelCatalogBase::SaveMapAsync(MapPointer) {
    return ThrowReadOnly<MapPointer>();
}

}  // namespace Quarro
