#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Promise.h"
#include "engine/flow/Task.h"
#include "game/content/catalogs/ILevelCatalog.h"
#include "game/economy/inventory/IStageStars.h"
#include "game/map/progress/MapProgressModel.h"

namespace Quarro::Scenes::Model {
class CrossSceneDataHolder;
}

namespace Quarro {

class MapProgressValidator;
class ProgressManager;

// The player's progress on the current map. Both the map's scene and its levels use this. App-wide.
class ProgressModel : public IStageStars {
public:
    void Construct(ProgressManager& manager, Scenes::Model::CrossSceneDataHolder& dataHolder,
                   MapProgressValidator& validator);

    // Null until a map has been loaded.
    ReadOnlyProperty<Held<MapProgressModel>> Stage() const { return _stage; }
    bool IsProgressAvailable() const { return _stage.Value() != nullptr; }
    Stream<CurrencyLimitedAmount> Stars() const override;
    Stream<std::vector<CurrencyLimitedAmount>> StarsOfOtherMaps() const override { return _starsOfOtherMaps; }

    // Loads the progress on a map, and corrects it if it no longer matches the map or what the player has
    // collected. If that progress is already loaded, returns it as it is.
    Task<Held<MapProgressModel>> LoadMapAsync(std::shared_ptr<const MapData> data);
    // For the map editor: replaces the progress with a placeholder that is never saved. All land is open.
    Task<Held<MapProgressModel>> LoadUnlockedPlaceholderAsync(std::shared_ptr<ILevelCatalog> catalog,
                                                              std::shared_ptr<const StageItem> stage,
                                                              Vector2Int size);

    // --- Down to `GetRuinProgress`, these throw `std::logic_error` if no progress is available ---
    void MergeProgress(const auto& data) { Current().MergeProgress(data); }
    void EnqueueProgress(const LevelProgressData& data) { Current().EnqueueProgress(data); }
    void Commit() { Current().Commit(); }
    // Saves the progress without waiting for more changes. Returns whether it is on disk.
    Promise<bool> SaveNow();
    std::optional<LevelProgressData> GetLevelProgress(const std::string& levelId, bool withQueue) const {
        return Current().GetLevelProgress(levelId, withQueue);
    }
    bool IsLevelMissing(const std::string& levelId) const {
        return Current().MissingLevels.contains(levelId);
    }
    PortalProgressData GetPortalProgress() const { return Current().Portal.Value(); }
    // `GetGateProgress` and `GetRuinProgress` return the defaults if there is no record, without creating
    // one.
    GateProgressData GetGateProgress(const std::string& gateObjectId) const;
    // Throws `std::invalid_argument` if the id is empty.
    RuinProgressData GetRuinProgress(const std::string& ruinId) const;

    bool HasPendingProgress() const;
    bool HasPendingProgressWithFirstCompletion() const;

    // Emits whether all stars have been won in every stage of the current catalog.
    Task<Stream<bool>> CreateAllStarsObservableAsync() const;
    // Emits whether all levels have been won or skipped in every stage of the current catalog.
    Task<Stream<bool>> CreateAllLevelsObservableAsync() const;

    // Deletes the progress on all maps, so that they start over.
    void Delete();

private:
    using Flag = const ReadOnlyProperty<bool> MapProgressModel::*;

    MapProgressModel& Current() const;
    Task<> ValidateAndPublish(Held<MapProgressModel> model, std::shared_ptr<const MapData> data);
    // Counts the stars on all other maps. The wallet needs them, as the numbers it has saved may come from a
    // different catalog.
    Task<> CountStarsOfOtherMaps(std::shared_ptr<const StageItem> currentStage);
    Task<Stream<bool>> ObserveAllStages(Flag flag) const;

    ProgressManager* _manager = nullptr;
    Scenes::Model::CrossSceneDataHolder* _dataHolder = nullptr;
    MapProgressValidator* _validator = nullptr;
    Property<Held<MapProgressModel>> _stage;
    Property<std::vector<CurrencyLimitedAmount>> _starsOfOtherMaps;
    bool _isPlaceholder = false;
    // Keeps `_stage` up to date with the progress of the current map.
    Disposables _source;
    // Set once the progress of the current map is loaded. Callers still waiting for an earlier map get the
    // newest one.
    Promise<Unit> _loaded;
    Disposables _disposables;
};

}  // namespace Quarro
