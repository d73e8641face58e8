#include "game/map/builder/MapProgressBinding.h"

#include "game/map/hud/MapHudModel.h"
#include "game/map/objects/MapGateObject.h"
#include "game/map/objects/MapLevelObject.h"
#include "game/map/objects/MapPortalObject.h"
#include "game/map/objects/MapRuinObject.h"
#include "game/map/progress/MapProgressModel.h"

#include <algorithm>

namespace Quarro {

// Emits the new value of each addition and replacement.
template <class T>
static Stream<T> NewValues(const ObservableMap<std::string, T>& records) {
    return Merge(
        records.Added() | Select([](const MapItem<std::string, T>& item) { return item.Value; }),
        records.Replaced() | Select([](const MapReplacement<std::string, T>& change) { return change.New; }));
}

template <class T>
void MapProgressBinding::RefreshById(const ObservableMap<std::string, Ref<T>>& objects,
                                     const std::string& id) {
    const Ref<T>* object = objects.Find(id);
    if (object && *object) Refresh(**object);
}

void MapProgressBinding::Rebind(Held<MapProgressModel> progress) {
    _disposables.Clear();
    _progress = std::move(progress);
    _progress->BoughtCells.Added()
        .Subscribe([this](const ListItem<Vector2Int>& bought) { _growth.Purchase(bought.Value); })
        .AddTo(_disposables);
    NewValues(_progress->Levels)
        .Subscribe([this](const LevelProgressData& level) {
            if (level.State > LevelProgressStateEnum::Unknown) RefreshById(_grid.Levels, level.Id);
        })
        .AddTo(_disposables);
    NewValues(_progress->Gates)
        .Subscribe([this](const GateProgressData& gate) {
            if (gate.Unlocked) RefreshById(_grid.Gates, gate.Id);
        })
        .AddTo(_disposables);
    NewValues(_progress->Ruins)
        .Subscribe([this](const RuinProgressData& ruin) {
            if (ruin.State > RuinProgressStateEnum::Unknown) RefreshById(_grid.Ruins, ruin.Id);
        })
        .AddTo(_disposables);
    _progress->Portal
        .Subscribe([this](const PortalProgressData& portal) {
            Ref<MapPortalObject> object = _grid.Portal.Value();
            if (portal.IsRevealed && object) Refresh(*object);
        })
        .AddTo(_disposables);
}

MapTileStateEnum MapProgressBinding::DemandedStateOf(const MapObject& object) const {
    auto stateFor = [](bool isCompleted, MapTileStateEnum completedState) {
        return isCompleted ? completedState : MapTileStateEnum::NoncompleteInteractive;
    };
    switch (object.Kind()) {
        case MapObjectEnum::Decoration:
            return MapTileStateEnum::Hidden;
        case MapObjectEnum::Obstacle:
            return MapTileStateEnum::Blocked;
        case MapObjectEnum::Level: {
            const std::string& id = static_cast<const MapLevelObject&>(object).LevelId();
            const auto* level = _progress->Levels.Find(id);
            const bool isCompleted = (level && level->Completed()) || _progress->MissingLevels.contains(id);
            return stateFor(isCompleted, MapTileStateEnum::CompleteInteractive);
        }
        case MapObjectEnum::Gate: {
            const auto* gate = _progress->Gates.Find(object.ObjectId());
            return stateFor(gate && gate->Unlocked, MapTileStateEnum::CompleteInteractiveHidden);
        }
        case MapObjectEnum::Ruin: {
            const auto* ruin = _progress->Ruins.Find(static_cast<const MapRuinObject&>(object).RuinId());
            return stateFor(ruin && ruin->State == RuinProgressStateEnum::Completed,
                            MapTileStateEnum::CompleteInteractive);
        }
        case MapObjectEnum::Portal:
            return stateFor(_progress->Portal.Value().IsRevealed, MapTileStateEnum::CompleteInteractive);
    }
    return MapTileStateEnum::Hidden;
}

void MapProgressBinding::Refresh(MapObject& object) {
    if (!_growth.SetDemand(object.Cell(), {object.Id(), DemandedStateOf(object)})) UpdateBoard(object);
}

void MapProgressBinding::OnInteractiveObjectChanged(MapObject& object) {
    if (object.Kind() == MapObjectEnum::Level) {
        const std::string& id = static_cast<MapLevelObject&>(object).LevelId();
        const LevelProgressData* record = _progress->Levels.Find(id);
        bool isNew = !record || record->State == LevelProgressStateEnum::Unknown;
        if (isNew && !id.empty()) _progress->MergeProgress(LevelProgressData::CreateOpenedNonCompleted(id));
    }
    UpdateBoard(object);
}

void MapProgressBinding::UpdateBoard(MapObject& object) {
    Vector2Int cell = object.Cell();
    if (object.Kind() == MapObjectEnum::Level) {
        auto& level = static_cast<MapLevelObject&>(object);
        const LevelProgressData* progress = _progress->Levels.Find(level.LevelId());
        if (!progress) return;
        level.ShowCompleted(progress->Completed());
        _hud.ReplaceLevel(level.ShownNumber(), cell, _growth.StateAt(cell), *progress,
                          _selected.Value() == Ref<MapObject>(object));
    } else if (object.Kind() == MapObjectEnum::Gate) {
        auto& gate = static_cast<MapGateObject&>(object);
        _hud.ReplaceGate(cell, _progress->GetGateProgress(gate.ObjectId()), gate.StarsRequired());
    } else if (object.Kind() == MapObjectEnum::Ruin) {
        auto& ruin = static_cast<MapRuinObject&>(object);
        if (!ruin.RuinId().empty()) _hud.ReplaceRuin(cell, _progress->GetRuinProgress(ruin.RuinId()));
    }
}

void MapProgressBinding::OpenAndBindObjects() {
    for (const auto& [id, level] : _grid.Levels) {
        const LevelProgressData* progress = _progress->Levels.Find(id);
        if (progress && progress->State > LevelProgressStateEnum::Unknown) Refresh(*level);
    }
    for (const auto& [id, gate] : _grid.Gates) {
        GateProgressData progress = _progress->GetGateProgress(id);
        gate->BindProgress(_progress->Gates);
        if (progress.Unlocked) Refresh(*gate);
    }
    for (const auto& [id, ruin] : _grid.Ruins) {
        RuinProgressData progress = _progress->GetRuinProgress(id);
        ruin->BindProgress(_progress->Ruins);
        if (progress.State > RuinProgressStateEnum::Unknown) Refresh(*ruin);
    }
    if (_grid.Portal.Value()) WatchPortal();
}

void MapProgressBinding::SyncLevelRecords() {
    std::vector<LevelProgressData> newRecords;
    std::vector<std::string> allIds;
    for (const auto& [id, level] : _grid.Levels) {
        allIds.push_back(id);
        if (!_progress->Levels.Contains(id)) newRecords.push_back(LevelProgressData::CreateDefault(id));
    }
    // While a burrow has no level, all records are kept: it may yet get one of their levels.
    const bool hasEmptyBurrow =
        std::any_of(_grid.Objects.begin(), _grid.Objects.end(), [](const Ref<MapObject>& object) {
            return object->Kind() == MapObjectEnum::Level &&
                   static_cast<const MapLevelObject&>(*object).LevelId().empty();
        });
    if (hasEmptyBurrow) {
        for (const auto& record : _progress->Levels) allIds.push_back(record.Key);
    }
    _progress->UpdateProgress(newRecords, allIds);
}

void MapProgressBinding::WatchPortal() {
    Ref<MapPortalObject> portal = _grid.Portal.Value();
    const CMapTile* tile = _grid.TileAt(portal->Cell());
    if (!tile) return;
    // Waits until the next frame: by then, all cells that are open from the start are visible.
    (CombineLatest(tile->State, Timer(1, TimeKind::Frames)) |
     Select([](MapTileStateEnum state, Unit) { return IsRevealed(state); }) | DistinctUntilChanged())
        .Subscribe([this, portal, isFirst = true](bool isRevealed) mutable {
            bool isNew = !std::exchange(isFirst, false);
            _progress->SetPortalRevealed(isRevealed);
            if (!isRevealed || !portal) return;
            // A newly found portal is shown empty. Its parts are installed later, with the dialogs that go
            // with them.
            PortalProgressData progress = _progress->Portal.Value();
            if (isNew) progress = progress.WithProgressReset();
            _disposables.Run(portal->UpdateViewAsync(progress, !isNew), "showing the portal");
        })
        .AddTo(_disposables);
}

}  // namespace Quarro
