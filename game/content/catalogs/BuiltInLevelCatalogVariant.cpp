#include "game/content/catalogs/BuiltInLevelCatalogVariant.h"

#include <algorithm>

namespace Quarro {

REGISTER_TYPE(BuiltInLevelCatalogBase, BuiltInLevelCatalogVariant, "BuiltInLevelCatalogVariant");

void BuiltInLevelCatalogVariant::Describe(Description<BuiltInLevelCatalogVariant>& fields) {
    fields.Include<BuiltInLevelCatalogBase>()
        .Require("BaseCatalog", &BuiltInLevelCatalogVariant::BaseCatalog)
        .Add("LevelOverrides", &BuiltInLevelCatalogVariant::LevelOverrides)
        .Add("MapOverrides", &BuiltInLevelCatalogVariant::MapOverrides);
}

Task<> BuiltInLevelCatalogVariant::CacheAsync() {
    BuiltInContent overrides = co_await BuiltInContent::Read(LevelOverrides, MapOverrides, *this);
    std::vector<LevelMeta> baseMetas = co_await BaseCatalog->GetListAsync();
    _overrides = std::move(overrides);
    _allLevelMetas.clear();
    for (const LevelMeta& meta : baseMetas) {
        if (_overrides.FindLevel(meta.Id)) continue;
        _allLevelMetas.push_back(meta.Copy());
        _allLevelMetas.back().Validate(this);
    }
    std::ranges::copy(_overrides.Metas(), std::back_inserter(_allLevelMetas));
}

Task<std::vector<LevelMeta>> BuiltInLevelCatalogVariant::GetOverridesAsync() {
    auto self = shared_from_this();
    co_await ForceRefresh();
    co_return _overrides.Metas();
}

Task<std::vector<LevelMeta>> BuiltInLevelCatalogVariant::GetOverridesAsync(std::string stageId) {
    std::vector<LevelMeta> overrides = co_await GetOverridesAsync();
    co_return FilterByStage(overrides, stageId);
}

Task<ILevelCatalog::LevelPointer> BuiltInLevelCatalogVariant::LoadAsync(std::string id, bool logMissing) {
    auto self = shared_from_this();
    co_await ForceRefresh();
    if (LevelPointer level = _overrides.FindLevel(id)) co_return level;
    LevelPointer level = co_await BaseCatalog->LoadAsync(id, logMissing);
    if (!level) co_return nullptr;
    auto copy = std::make_shared<LevelData>(level->Copy());
    copy->Validate(this);
    co_return copy;
}

Task<ILevelCatalog::MapPointer> BuiltInLevelCatalogVariant::LoadMapAsync(std::string stageId,
                                                                         bool logMissing) {
    auto self = shared_from_this();
    co_await ForceRefresh();
    if (MapPointer map = _overrides.FindMapByEntryId(stageId)) co_return map;
    MapPointer map = co_await BaseCatalog->LoadMapAsync(stageId, logMissing);
    co_return map ? std::make_shared<MapData>(map->Copy()) : nullptr;
}

Task<bool> BuiltInLevelCatalogVariant::DeleteAsync(std::string id) {
    bool isOverride = std::ranges::find(LevelOverrides, id, &LevelAssetEntry::Id) != LevelOverrides.end();
    if (isOverride) co_return co_await BuiltInLevelCatalogBase::DeleteAsync(id);
    co_return false;
}

}  // namespace Quarro
