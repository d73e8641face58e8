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

// How far the player has come on one stage's map. What changes in it is saved soon after.
class MapProgressModel : public Counted {
    // First, since what others may read of them stands below.
    Property<bool> _isUnlocked;
    Property<int> _starsCollectedTotal;
    Property<bool> _stageCompleted;
    Property<bool> _allStarsCollected;

public:
    MapProgressModel(std::shared_ptr<const StageItem> stage, const MapProgressData& record);
    // For the map editor: all cells are open, with a margin.
    static Held<MapProgressModel> CreateUnlocked(std::shared_ptr<const StageItem> stage,
                                                 std::string progressId, Vector2Int size);

    const std::shared_ptr<const StageItem> Stage;
    // Empty for one that is not kept.
    const std::string ProgressId;

    Property<PortalProgressData> Portal;
    // In the order in which they were opened.
    ObservableList<Vector2Int> BoughtCells;
    // By their ids.
    ObservableMap<std::string, LevelProgressData> Levels;
    ObservableMap<std::string, GateProgressData> Gates;
    ObservableMap<std::string, RuinProgressData> Ruins;

    // Those that the map leads to and its catalog no longer has, as it was found when the map was loaded.
    // Nothing can be won there, so they hold nobody up.
    std::set<std::string> LostLevels;

    // The player may go there.
    const ReadOnlyProperty<bool> IsUnlocked = _isUnlocked.AsReadOnly();
    // Of the levels that he has won.
    const ReadOnlyProperty<int> StarsCollectedTotal = _starsCollectedTotal.AsReadOnly();
    const ReadOnlyProperty<bool> StageCompleted = _stageCompleted.AsReadOnly();
    const ReadOnlyProperty<bool> AllStarsCollected = _allStarsCollected.AsReadOnly();

    // Once for all that has changed within a frame, a frame later; with `emitOnSubscribe` also at once.
    Stream<Unit> ObserveAnyChange(bool emitOnSubscribe) const;
    MapProgressData CreateDump() const;
    // As many as were won here, of three for each level.
    CurrencyLimitedAmount CountStars() const;
    // Of the field that holds all open cells.
    Vector2Int GetSize() const;

    // --- A level's result waits here until the map has shown it ---
    // One of another level is taken over first.
    void EnqueueProgress(const LevelProgressData& newData);
    void Commit();
    bool HasPendingProgress() const { return _pendingProgress.Value().has_value(); }
    // The level was never won before.
    bool HasPendingProgressWithFirstCompletion() const;

    // --- What is known of a thing on the map ---
    // None if there is nothing. `withQueue` counts in what waits.
    std::optional<LevelProgressData> GetLevelProgress(const std::string& metaId, bool withQueue) const;
    // Begun if there is nothing yet.
    GateProgressData GetGateProgress(const std::string& gateId);
    RuinProgressData GetRuinProgress(const std::string& ruinId);

    void MergeProgress(const LevelProgressData& data);
    void MergeProgress(const GateProgressData& data);
    void MergeProgress(const RuinProgressData& data);
    void MergeProgress(const PortalProgressData& data) { Portal.Set(data); }
    // Forgets the levels that the map no longer has.
    void UpdateProgress(const std::vector<LevelProgressData>& entries,
                        const std::vector<std::string>& levelsOfMap);

    void BuyCell(Vector2Int cell);
    void SetUnlocked(bool isUnlocked) { _isUnlocked.Set(isUnlocked); }
    void SetPortalRevealed(bool isRevealed);
    // As many parts of its artifact as the player has.
    void UpdatePortalProgress(const IWalletToolset& wallet);

private:
    void Count();

    Property<std::optional<LevelProgressData>> _pendingProgress;
    int _completed = 0;
    Subject<> _changed;
    Disposables _disposables;
};

}  // namespace Quarro
