#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/ObservableList.h"
#include "engine/flow/ObservableMap.h"
#include "engine/flow/Property.h"
#include "game/content/progress/MapProgressData.h"

#include <memory>
#include <set>
#include <string>

namespace Quarro {

class IWalletToolset;
class StageItem;

// The player's progress on one stage's map. `ProgressManager` saves it shortly after each change.
class MapProgressModel : public Counted {
    // Declared first, since the read-only properties below are initialised from them.
    Property<bool> _isUnlocked;
    Property<int> _starsCollectedTotal;
    Property<bool> _stageCompleted;
    Property<bool> _allStarsCollected;

public:
    MapProgressModel(std::shared_ptr<const StageItem> stage, const MapProgressData& record);
    // For the map editor: all cells of a map of this size are open, and a few rows and columns beyond them.
    static Held<MapProgressModel> CreateUnlocked(std::shared_ptr<const StageItem> stage,
                                                 std::string progressId, Vector2Int size);

    const std::shared_ptr<const StageItem> Stage;
    // The id under which the progress is saved. Empty if the map has none: its progress is then never saved.
    const std::string ProgressId;

    Property<PortalProgressData> Portal;
    // The starting zone, then any cells bought later. Land that grows by itself isn't listed.
    ObservableList<Vector2Int> BoughtCells;
    // `Levels`, `Gates` and `Ruins` are keyed by id.
    ObservableMap<std::string, LevelProgressData> Levels;
    ObservableMap<std::string, GateProgressData> Gates;
    ObservableMap<std::string, RuinProgressData> Ruins;

    // The ids of levels that were missing from the catalog when the map was loaded, and the empty id, which
    // stands for burrows without a level. None of these can be won, so they don't block the way.
    std::set<std::string> MissingLevels;

    // Whether the player may enter the stage.
    const ReadOnlyProperty<bool> IsUnlocked = _isUnlocked.AsReadOnly();
    // Only counts the stars in completed levels. `CountStars` counts all.
    const ReadOnlyProperty<int> StarsCollectedTotal = _starsCollectedTotal.AsReadOnly();
    const ReadOnlyProperty<bool> StageCompleted = _stageCompleted.AsReadOnly();
    const ReadOnlyProperty<bool> AllStarsCollected = _allStarsCollected.AsReadOnly();

    // Emits once for all changes in quick succession, as soon as a frame has passed without any. With
    // `emitOnSubscribe`, also emits at once. The removal of a level isn't reported.
    Stream<Unit> ObserveAnyChange(bool emitOnSubscribe) const;
    MapProgressData CreateDump() const;
    // The stars won on this map, out of three for each level: for showing "4 of 30".
    CurrencyLimitedAmount CountStars() const;
    // The size that a map needs to hold all `BoughtCells`. Ignores cells outside the largest map allowed.
    Vector2Int GetSize() const;

    // --- A level's result waits here until the map is ready to show it ---
    // Makes this result wait, merged with any earlier one of the same level. If the result of a different
    // level is waiting, commits that first.
    void EnqueueProgress(const LevelProgressData& newData);
    // Merges the waiting result, if any, into the record of its level.
    void Commit();
    bool HasPendingProgress() const { return _pendingProgress.Value().has_value(); }
    // True if the waiting result is the first win of its level.
    bool HasPendingProgressWithFirstCompletion() const;

    // --- The progress of each object on the map ---
    // None if there is no record. `withQueue` includes the waiting result.
    std::optional<LevelProgressData> GetLevelProgress(const std::string& metaId, bool withQueue) const;
    // The next two functions create the record if there is none yet.
    GateProgressData GetGateProgress(const std::string& gateId);
    RuinProgressData GetRuinProgress(const std::string& ruinId);

    void MergeProgress(const LevelProgressData& data);
    void MergeProgress(const GateProgressData& data);
    void MergeProgress(const RuinProgressData& data);
    void MergeProgress(const PortalProgressData& data) { Portal.Set(data); }
    // Merges `entries`, and deletes the records of levels that aren't in `levelsOfMap`.
    void UpdateProgress(const std::vector<LevelProgressData>& entries,
                        const std::vector<std::string>& levelsOfMap);

    void BuyCell(Vector2Int cell);
    void SetUnlocked(bool isUnlocked) { _isUnlocked.Set(isUnlocked); }
    void SetPortalRevealed(bool isRevealed);
    // Gives the portal as many artifact parts as the player has.
    void UpdatePortalProgress(const IWalletToolset& wallet);

private:
    void UpdateTotals();

    Property<std::optional<LevelProgressData>> _pendingProgress;
    int _completedCount = 0;
    Subject<> _changed;
    Disposables _disposables;
};

}  // namespace Quarro
