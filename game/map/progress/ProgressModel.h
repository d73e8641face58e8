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

// The progress on the map that is played now, for the map itself and for its levels. App-wide.
class ProgressModel : public IStageStars {
public:
    void Construct(ProgressManager& manager, Scenes::Model::CrossSceneDataHolder& dataHolder,
                   MapProgressValidator& validator);

    // Null until a map has been loaded.
    ReadOnlyProperty<Held<MapProgressModel>> Stage() const { return _stage; }
    bool IsProgressAvailable() const { return _stage.Value() != nullptr; }
    Stream<CurrencyLimitedAmount> Stars() const override;
    Stream<std::vector<CurrencyLimitedAmount>> StarsElsewhere() const override { return _starsElsewhere; }

    // Also brings it in line with the map and with what was collected. One that is there already comes back
    // as it is.
    Task<Held<MapProgressModel>> LoadMapAsync(std::shared_ptr<const MapData> data);
    // For the map editor: all is open, and nothing is kept.
    Task<Held<MapProgressModel>> LoadUnlockedPlaceholderAsync(std::shared_ptr<ILevelCatalog> catalog,
                                                              std::shared_ptr<const StageItem> stage,
                                                              Vector2Int size);

    // --- Only while there is progress ---
    void MergeProgress(const auto& data) { Current().MergeProgress(data); }
    void EnqueueProgress(const LevelProgressData& data) { Current().EnqueueProgress(data); }
    void Commit() { Current().Commit(); }
    // Writes it without waiting for more changes. Answers whether the disk has it.
    Promise<bool> SaveNow();
    std::optional<LevelProgressData> GetLevelProgress(const std::string& levelId, bool withQueue) const {
        return Current().GetLevelProgress(levelId, withQueue);
    }
    bool IsLost(const std::string& levelId) const { return Current().LostLevels.contains(levelId); }
    PortalProgressData GetPortalProgress() const { return Current().Portal.Value(); }
    // These two don't begin one where there is none.
    GateProgressData GetGateProgress(const std::string& gateObjectId) const;
    // Throws `std::invalid_argument` without an id.
    RuinProgressData GetRuinProgress(const std::string& ruinId) const;

    bool HasPendingProgress() const;
    bool HasPendingProgressWithFirstCompletion() const;

    // Whether it is so on every stage of the present catalog.
    Task<Stream<bool>> CreateAllStarsObservableAsync() const;
    Task<Stream<bool>> CreateAllLevelsObservableAsync() const;

    // All that the player has achieved.
    void Delete();

private:
    using Flag = const ReadOnlyProperty<bool> MapProgressModel::*;

    MapProgressModel& Current() const;
    Task<> Follow(Held<MapProgressModel> model, std::shared_ptr<const MapData> data);
    // What is kept of them may have been won on maps of another catalog.
    Task<> CountStarsElsewhere(std::shared_ptr<const StageItem> here);
    Task<Stream<bool>> OnAllStages(Flag flag) const;

    ProgressManager* _manager = nullptr;
    Scenes::Model::CrossSceneDataHolder* _dataHolder = nullptr;
    MapProgressValidator* _validator = nullptr;
    Property<Held<MapProgressModel>> _stage;
    Property<std::vector<CurrencyLimitedAmount>> _starsElsewhere;
    bool _isPlaceholder = false;
    // What `_stage` follows, and whether that is there. Whoever asked for an earlier map gets the newest.
    Disposables _source;
    Promise<Unit> _loaded;
    Disposables _disposables;
};

}  // namespace Quarro
