#include "game/map/progress/ProgressModel.h"

#include "engine/base/Log.h"
#include "engine/flow/Clocks.h"
#include "engine/flow/Operators.h"
#include "game/app/StreamOperators.h"
#include "game/app/scenes/CrossSceneDataHolder.h"
#include "game/content/items/StagesDatabase.h"
#include "game/map/progress/MapProgressValidator.h"
#include "game/map/progress/ProgressManager.h"

#include <algorithm>
#include <stdexcept>

namespace Quarro {

void ProgressModel::Construct(ProgressManager& manager, Scenes::Model::CrossSceneDataHolder& dataHolder,
                              MapProgressValidator& validator) {
    _manager = &manager;
    _dataHolder = &dataHolder;
    _validator = &validator;
}

Stream<CurrencyLimitedAmount> ProgressModel::Stars() const {
    // Follows the newest model, since a reset replaces it.
    return _stage | WhereNotNull() | Select([](const Held<MapProgressModel>& map) {
               return map->ObserveAnyChange(true) | Select([map](Unit) { return map->CountStars(); });
           }) |
           SwitchLatest();
}

MapProgressModel& ProgressModel::Current() const {
    if (!_stage.Value()) throw std::logic_error("no map's progress has been loaded");
    return *_stage.Value();
}

Task<Held<MapProgressModel>> ProgressModel::LoadMapAsync(std::shared_ptr<const MapData> data) {
    if (_stage.Value() && _stage.Value()->ProgressId == data->ProgressId() && !_isPlaceholder)
        co_return _stage.Value();
    _isPlaceholder = false;
    ProgressManager::MapProgressProperty progress =
        co_await _manager->GetMapAsync(_dataHolder->Catalog, data->Stage());

    if (_loaded.IsSettled()) _loaded = {};
    _source.Clear();
    (progress | WhereNotNull())
        .Subscribe([this, data](const Held<MapProgressModel>& model) {
            _source.Run(ValidateAndPublish(model, data), "checking the progress on a map");
        })
        .AddTo(_source);
    co_await _loaded;
    co_await Yield();
    co_return _stage.Value();
}

Task<> ProgressModel::ValidateAndPublish(Held<MapProgressModel> model, std::shared_ptr<const MapData> data) {
    try {
        co_await _validator->ValidateAsync(model, data, _dataHolder->Catalog);
        co_await CountStarsOfOtherMaps(data->Stage());
    } catch (...) {
        // The player can continue with the progress as it was saved.
        Log::Exception("checking the progress on a map", std::current_exception());
    }
    _stage.Set(model);
    _loaded.Set();
}

Task<> ProgressModel::CountStarsOfOtherMaps(std::shared_ptr<const StageItem> currentStage) {
    // A reset replaces the maps' progress one after another. Wait until all are new.
    co_await Yield();
    std::vector<CurrencyLimitedAmount> stars;
    // Held because assets may be unloaded while a map is loading.
    const std::shared_ptr<const StagesDatabase> stages = StagesDatabase::Instance();
    for (const auto& stage : stages->All()) {
        // Don't call `GetMapAsync` for the current map. If that map has no progress id, each call publishes
        // new progress, which would start this count again, endlessly.
        if (stage == currentStage) continue;
        const ProgressManager::MapProgressProperty map =
            co_await _manager->GetMapAsync(_dataHolder->Catalog, stage);
        const Held<MapProgressModel>& model = map.Value();
        if (model && !model->ProgressId.empty()) stars.push_back(model->CountStars());
    }
    _starsOfOtherMaps.Publish(std::move(stars));
}

Task<Held<MapProgressModel>> ProgressModel::LoadUnlockedPlaceholderAsync(
    std::shared_ptr<ILevelCatalog> catalog, std::shared_ptr<const StageItem> stage, Vector2Int size) {
    ILevelCatalog::MapPointer map = co_await catalog->LoadMapAsync(stage->ResourceId, false);
    _source.Clear();
    _isPlaceholder = true;
    _stage.Set(MapProgressModel::CreateUnlocked(stage, map ? map->ProgressId() : "", size));
    _loaded.Set();
    co_return _stage.Value();
}

GateProgressData ProgressModel::GetGateProgress(const std::string& gateObjectId) const {
    const GateProgressData* record = Current().Gates.Find(gateObjectId);
    return record ? *record : GateProgressData::CreateDefault(gateObjectId);
}

RuinProgressData ProgressModel::GetRuinProgress(const std::string& ruinId) const {
    if (ruinId.empty()) throw std::invalid_argument("a ruin has no id: set it in the map editor");
    const RuinProgressData* record = Current().Ruins.Find(ruinId);
    return record ? *record : RuinProgressData::CreateDefault(ruinId);
}

Promise<bool> ProgressModel::SaveNow() { return _manager->SaveNow(Current().ProgressId); }

bool ProgressModel::HasPendingProgress() const {
    return IsProgressAvailable() && Current().HasPendingProgress();
}

bool ProgressModel::HasPendingProgressWithFirstCompletion() const {
    return IsProgressAvailable() && Current().HasPendingProgressWithFirstCompletion();
}

Task<Stream<bool>> ProgressModel::CreateAllStarsObservableAsync() const {
    return ObserveAllStages(&MapProgressModel::AllStarsCollected);
}

Task<Stream<bool>> ProgressModel::CreateAllLevelsObservableAsync() const {
    return ObserveAllStages(&MapProgressModel::StageCompleted);
}

Task<Stream<bool>> ProgressModel::ObserveAllStages(Flag flag) const {
    if (!_dataHolder->Catalog) co_return ReadOnlyProperty(false).AsStream();
    std::vector<ProgressManager::MapProgressProperty> maps =
        co_await _manager->GetAllMapsAsync(_dataHolder->Catalog);
    std::vector<Stream<bool>> flags;
    for (const ProgressManager::MapProgressProperty& map : maps) {
        auto read = [flag](const Held<MapProgressModel>& model) { return (model.Get()->*flag).AsStream(); };
        flags.push_back(map | WhereNotNull() | Select(read) | SwitchLatest());
    }
    auto areAllTrue = [](const std::vector<bool>& values) {
        return std::ranges::find(values, false) == values.end();
    };
    Stream<bool> result = CombineLatest(std::move(flags)) | Select(areAllTrue) | DistinctUntilChanged();
    co_return result;
}

void ProgressModel::Delete() { _disposables.Run(_manager->DeleteProgressAsync(), "deleting the progress"); }

}  // namespace Quarro
