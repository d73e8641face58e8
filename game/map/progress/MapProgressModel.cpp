/*
 * Keeps the progress on one map, loaded from a `MapProgressData` and written back by `CreateDump`.
 * A new result from a level first waits in `_pendingProgress`, and enters `Levels` and the totals
 * only with `Commit`. Changes to `Levels` recalculate the totals of completed levels and stars.
 * Changes to the stored data are also gathered into `_changed`, which `ObserveAnyChange` offers to
 * listeners.
 */
#include "game/map/progress/MapProgressModel.h"

#include "engine/flow/Operators.h"
#include "game/content/items/StageItem.h"
#include "game/content/records/ContentLimits.h"
#include "game/economy/inventory/IWalletToolset.h"

#include <algorithm>

namespace Quarro {

namespace {

// Streams can only be merged if they carry the same type, and listeners here only need to know
// that something changed.
auto ToUnit() {
    return Select([](const auto&) { return Unit{}; });
}

template <class T>
std::vector<T> ValuesOf(const ObservableMap<std::string, T>& map) {
    std::vector<T> values;
    for (const auto& entry : map) values.push_back(entry.Value);
    return values;
}

// Adds a record, or merges it with the existing one.
template <class T>
void Merge(ObservableMap<std::string, T>& map, const T& data) {
    const T* old = map.Find(data.Id);
    map.Set(data.Id, old ? T::Merge(*old, data) : data);
}

template <class T>
T GetOrCreate(ObservableMap<std::string, T>& map, const std::string& id) {
    // Asking for a missing record stores a default one, so even a query can add to the map and set
    // off `_changed`.
    if (!map.Contains(id)) map.Set(id, T::CreateDefault(id));
    return *map.Find(id);
}

}  // namespace

MapProgressModel::MapProgressModel(std::shared_ptr<const StageItem> stage, const MapProgressData& record)
    : _isUnlocked(record.Unlocked),
      Stage(std::move(stage)),
      ProgressId(record.ProgressId),
      Portal(record.Portal),
      BoughtCells(record.OpenedCells),
      _pendingProgress(record.PendingProgress) {
    for (const LevelProgressData& level : record.Levels) Levels.Set(level.Id, level);
    for (const GateProgressData& gate : record.Gates) Gates.Set(gate.Id, gate);
    for (const RuinProgressData& ruin : record.Ruins) Ruins.Set(ruin.Id, ruin);
    // The records were loaded before anyone subscribed, so the totals need this first calculation,
    // and loading isn't reported as a change.
    UpdateTotals();
    Engine::Merge(Levels.Added() | ToUnit(), Levels.Replaced() | ToUnit(), Levels.Removed() | ToUnit())
        .Subscribe([this] { UpdateTotals(); })
        .AddTo(_disposables);

    // `Skip(1)` leaves out the value that a property already has. `Debounce` joins changes in
    // quick succession: `Commit` changes both `Levels` and `_pendingProgress`, but leads to one
    // signal.
    std::vector<Stream<Unit>> changes{
        Levels.Added() | ToUnit(),       Levels.Replaced() | ToUnit(), Gates.Added() | ToUnit(),
        Gates.Replaced() | ToUnit(),     Ruins.Added() | ToUnit(),     Ruins.Replaced() | ToUnit(),
        BoughtCells.Added() | ToUnit(),  Portal | Skip(1) | ToUnit(),  _pendingProgress | Skip(1) | ToUnit(),
        _isUnlocked | Skip(1) | ToUnit()};
    (Engine::Merge(std::move(changes)) | Debounce(1, TimeKind::Frames))
        .Subscribe([this] { _changed.Next(); })
        .AddTo(_disposables);
}

Held<MapProgressModel> MapProgressModel::CreateUnlocked(std::shared_ptr<const StageItem> stage,
                                                        std::string progressId, Vector2Int size) {
    constexpr int Margin = 5;
    MapProgressData record = MapProgressData::GenerateNew(std::move(progressId));
    record.Unlocked = true;
    // Removes any cells that a new record starts with, since the loop could add them a second
    // time.
    record.OpenedCells.clear();
    // Fills a rectangle from (0, 0), with the margin on the far sides only: a size of 10 x 8 gives
    // 15 x 13 cells, 195 in all.
    for (int x = 0; x < size.X + Margin; ++x) {
        for (int y = 0; y < size.Y + Margin; ++y) record.OpenedCells.push_back({x, y});
    }
    return MakeHeld<MapProgressModel>(std::move(stage), record);
}

void MapProgressModel::UpdateTotals() {
    int completedCount = 0;
    int stars = 0;
    for (const auto& level : Levels) {
        // Stars of levels that aren't completed don't count here, whereas `CountStars` adds up the
        // stars of all records.
        if (!level.Value.Completed()) continue;
        ++completedCount;
        stars += level.Value.Stars;
    }
    // `_stageCompleted` and `_allStarsCollected` are only updated when these totals change, so that adding a
    // level to the map doesn't reset them by itself.
    if (completedCount != std::exchange(_completedCount, completedCount))
        _stageCompleted.Set(completedCount > 0 && completedCount >= Levels.Count());
    if (stars == _starsCollectedTotal.Value()) return;
    _starsCollectedTotal.Set(stars);
    // Three stars per level are needed, so 12 for four levels. Without the check for an empty map,
    // 0 >= 0 would count as having them all.
    _allStarsCollected.Set(!Levels.IsEmpty() && stars >= 3 * Levels.Count());
}

Stream<Unit> MapProgressModel::ObserveAnyChange(bool emitOnSubscribe) const {
    // The extra first signal lets a listener handle the initial state and later changes in the
    // same way.
    return emitOnSubscribe ? _changed | StartWith(Unit{}) : _changed.AsStream();
}

// Includes the pending result, so a save made before `Commit` doesn't lose it.
MapProgressData MapProgressModel::CreateDump() const {
    return {.ProgressId = ProgressId,
            .Unlocked = _isUnlocked.Value(),
            .OpenedCells = {BoughtCells.begin(), BoughtCells.end()},
            .Levels = ValuesOf(Levels),
            .Gates = ValuesOf(Gates),
            .Ruins = ValuesOf(Ruins),
            .Portal = Portal.Value(),
            .PendingProgress = _pendingProgress.Value()};
}

CurrencyLimitedAmount MapProgressModel::CountStars() const {
    int stars = 0;
    for (const auto& level : Levels) stars += level.Value.Stars;
    return {Stage->StarCurrency, stars, 3 * Levels.Count()};
}

Vector2Int MapProgressModel::GetSize() const {
    // Starts at 1 x 1, so that a map without cells still has a size. Coordinates begin at 0, hence
    // the `+ 1` below: the cells (0, 0) and (4, 2) give 5 x 3.
    Vector2Int size{1, 1};
    for (Vector2Int cell : BoughtCells) {
        if (!ContentLimits::IsWithinMapLimits(static_cast<Vector2>(cell))) continue;
        size.X = std::max(size.X, cell.X + 1);
        size.Y = std::max(size.Y, cell.Y + 1);
    }
    return size;
}

void MapProgressModel::EnqueueProgress(const LevelProgressData& newData) {
    const std::optional<LevelProgressData>& pending = _pendingProgress.Value();
    // There is room for one pending level. Another result for the same level is merged with the
    // waiting one, while a result for a different level first commits it, so that neither is lost.
    if (pending && pending->Id == newData.Id) {
        _pendingProgress.Set(LevelProgressData::Merge(*pending, newData));
    } else {
        Commit();
        _pendingProgress.Set(newData);
    }
}

void MapProgressModel::Commit() {
    // A copy, so that the data stays valid even if a listener to `Levels` changes
    // `_pendingProgress` during the merge.
    std::optional<LevelProgressData> pending = _pendingProgress.Value();
    if (!pending) return;
    // Merged before the pending value is cleared. In the other order, listeners could see a moment
    // in which the result is in neither place.
    MergeProgress(*pending);
    _pendingProgress.Set(std::nullopt);
}

bool MapProgressModel::HasPendingProgressWithFirstCompletion() const {
    const std::optional<LevelProgressData>& pending = _pendingProgress.Value();
    if (!pending || !pending->Completed()) return false;
    const LevelProgressData* record = Levels.Find(pending->Id);
    // True if `Commit` would complete the level for the first time. A better result in a level
    // that was completed before gives false.
    return !record || !record->Completed();
}

std::optional<LevelProgressData> MapProgressModel::GetLevelProgress(const std::string& metaId,
                                                                    bool withQueue) const {
    const LevelProgressData* record = Levels.Find(metaId);
    const std::optional<LevelProgressData>& pending = _pendingProgress.Value();
    // Shows what the record would be after `Commit`, without changing anything. If there is no
    // record yet, the pending result stands alone.
    if (withQueue && pending && pending->Id == metaId)
        return record ? LevelProgressData::Merge(*record, *pending) : pending;
    return record ? std::optional(*record) : std::nullopt;
}

GateProgressData MapProgressModel::GetGateProgress(const std::string& gateId) {
    return GetOrCreate(Gates, gateId);
}

RuinProgressData MapProgressModel::GetRuinProgress(const std::string& ruinId) {
    return GetOrCreate(Ruins, ruinId);
}

void MapProgressModel::MergeProgress(const LevelProgressData& data) { Merge(Levels, data); }

void MapProgressModel::MergeProgress(const GateProgressData& data) {
    const GateProgressData* record = Gates.Find(data.Id);
    // Writes only new gates or a changed `Unlocked`, so that repeated reports of the same state
    // don't cause change signals.
    if (!record || record->Unlocked != data.Unlocked) Merge(Gates, data);
}

void MapProgressModel::MergeProgress(const RuinProgressData& data) { Merge(Ruins, data); }

void MapProgressModel::UpdateProgress(const std::vector<LevelProgressData>& entries,
                                      const std::vector<std::string>& levelsOfMap) {
    // Collected first, since removing entries during the loop could invalidate the iteration.
    std::vector<std::string> removedIds;
    for (const auto& level : Levels) {
        if (std::ranges::find(levelsOfMap, level.Key) == levelsOfMap.end()) removedIds.push_back(level.Key);
    }
    for (const std::string& id : removedIds) Levels.Remove(id);
    // Entries aren't compared with `levelsOfMap`, so one for a level outside that list is still
    // added.
    for (const LevelProgressData& entry : entries) MergeProgress(entry);
}

void MapProgressModel::BuyCell(Vector2Int cell) {
    // Keeps each cell in the list once, and spares listeners a signal for a cell that is already
    // bought.
    if (!BoughtCells.Contains(cell)) BoughtCells.Add(cell);
}

void MapProgressModel::SetPortalRevealed(bool isRevealed) {
    const PortalProgressData& portal = Portal.Value();
    Portal.Set(isRevealed ? portal.GetRevealed() : portal.GetNotRevealed());
}

void MapProgressModel::UpdatePortalProgress(const IWalletToolset& wallet) {
    // Reads the wallet once, at the time of the call, so a later change of the currency only shows
    // after another call.
    int partCount = wallet.GetCurrency(Stage->ArtifactCurrency).Value().Amount;
    Portal.Set(Portal.Value().WithProgress({Stage->ArtifactCurrency, partCount, Stage->ArtifactPartsTotal}));
}

}  // namespace Quarro
