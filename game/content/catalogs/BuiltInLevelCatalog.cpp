#include "game/content/catalogs/BuiltInLevelCatalog.h"

#include "engine/base/Log.h"

#include <algorithm>

namespace Quarro {

REGISTER_TYPE(BuiltInLevelCatalogBase, BuiltInLevelCatalog, "BuiltInLevelCatalog");

void BuiltInLevelCatalog::Describe(Description<BuiltInLevelCatalog>& fields) {
    fields.Include<BuiltInLevelCatalogBase>()
        .Add("Levels", &BuiltInLevelCatalog::Levels)
        .Add("Maps", &BuiltInLevelCatalog::Maps)
        .Add("KeepsOrder", &BuiltInLevelCatalog::KeepsOrder);
}

Task<> BuiltInLevelCatalog::CacheAsync() {
    _content = co_await BuiltInContent::Read(Levels, Maps, *this);
    _allLevelMetas = _content.Metas();
    if (!KeepsOrder) std::ranges::stable_sort(_allLevelMetas, {}, &LevelMeta::Label);
}

Task<ILevelCatalog::LevelPointer> BuiltInLevelCatalog::LoadAsync(std::string id, bool logMissing) {
    auto self = shared_from_this();
    co_await ForceRefresh();
    LevelPointer level = _content.FindLevel(id);
    if (logMissing && !level) Log::Warning("Level with id: " + id + " not found");
    co_return level;
}

Task<ILevelCatalog::MapPointer> BuiltInLevelCatalog::LoadMapAsync(std::string stageId, bool logMissing) {
    auto self = shared_from_this();
    co_await ForceRefresh();
    MapPointer map = _content.FindMap(stageId);
    if (logMissing && !map) Log::Warning("Map for stage " + stageId + " wasn't found");
    co_return map;
}

}  // namespace Quarro
