#include "game/content/catalogs/BuiltInContent.h"

#include "engine/base/Log.h"
#include "engine/data/DataError.h"
#include "engine/flow/Clocks.h"
#include "engine/flow/Workers.h"
#include "game/content/items/StageItem.h"

#include <algorithm>
#include <chrono>

namespace Quarro {

namespace {

// Waits for the next frame once the work has used up its time in this one. A repeatable run can't depend on
// timing, so it never waits.
class FrameBudget {
public:
    Task<> WaitIfSpent() {
        if (Clock::now() - _start < MaxPerFrame || Workers::Current().IsRepeatable()) co_return;
        co_await Yield();
        _start = Clock::now();
    }

private:
    using Clock = std::chrono::steady_clock;
    static constexpr std::chrono::milliseconds MaxPerFrame{50};

    Clock::time_point _start = Clock::now();
};

// Returns null if the level can't be read, which is logged.
ILevelCatalog::LevelPointer ReadLevel(const LevelAssetEntry& entry, ILevelCatalog& catalog) {
    std::shared_ptr<LevelData> asset = entry.Asset.TryLoad();
    if (!asset) return nullptr;
    auto level = std::make_shared<LevelData>(*asset);
    level->Validate(&catalog);
    return level;
}

ILevelCatalog::MapPointer ReadMap(const MapAssetEntry& entry) {
    std::shared_ptr<MapData> asset = entry.Asset.TryLoad();
    if (!asset) return nullptr;
    if (!asset->Stage()) {
        Log::Error("The map \"" + entry.Asset.Address + "\" belongs to no known stage");
        return nullptr;
    }
    auto map = std::make_shared<MapData>(*asset);
    map->Meta.ProgressId = entry.ProgressId;
    return map;
}

}  // namespace

Task<BuiltInContent> BuiltInContent::Read(const std::vector<LevelAssetEntry>& levels,
                                          const std::vector<MapAssetEntry>& maps, ILevelCatalog& catalog) {
    BuiltInContent content;
    FrameBudget budget;
    for (const LevelAssetEntry& entry : levels) {
        if (ILevelCatalog::LevelPointer level = ReadLevel(entry, catalog)) {
            content._metas.push_back(level->Meta);
            content._levels[entry.Id] = std::move(level);
        }
        co_await budget.WaitIfSpent();
    }
    for (const MapAssetEntry& entry : maps) {
        if (auto map = ReadMap(entry)) {
            std::erase_if(content._maps, [&](const ListedMap& listed) { return listed.EntryId == entry.Id; });
            content._maps.push_back({entry.Id, std::move(map)});
        }
        co_await budget.WaitIfSpent();
    }
    co_return content;
}

ILevelCatalog::LevelPointer BuiltInContent::FindLevel(const std::string& id) const {
    auto found = _levels.find(id);
    return found == _levels.end() ? nullptr : found->second;
}

ILevelCatalog::MapPointer BuiltInContent::FindMap(const std::string& stageId) const {
    auto found = std::ranges::find_if(
        _maps, [&](const ListedMap& listed) { return listed.Map->Stage()->ResourceId == stageId; });
    return found == _maps.end() ? nullptr : found->Map;
}

ILevelCatalog::MapPointer BuiltInContent::FindMapByEntryId(const std::string& entryId) const {
    auto found = std::ranges::find(_maps, entryId, &ListedMap::EntryId);
    return found == _maps.end() ? nullptr : found->Map;
}

}  // namespace Quarro
