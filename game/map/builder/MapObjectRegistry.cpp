/*
 * Keeps the grid's list, its lookups by kind and its tiles up to date as objects come and go.
 * `Add` clears away a duplicate, lists the object, registers it by kind and puts it on its tile.
 * The object's destruction leads to `Unregister`, which takes it out of the list and the lookups.
 * The two share `_lastRemoved`, through which an object that comes back regains its old place.
 */
#include "game/map/builder/MapObjectRegistry.h"

#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "game/map/objects/MapGateObject.h"
#include "game/map/objects/MapLevelObject.h"
#include "game/map/objects/MapPortalObject.h"
#include "game/map/objects/MapRuinObject.h"

#include <algorithm>

namespace Quarro {

void MapObjectRegistry::Add(MapObject& object) {
    object.OnDestroyAsObservable().Subscribe([this, &object] { Unregister(object); }).AddTo(_disposables);
    // Must run before the insertion: once listed, the object would match itself and be removed as
    // its own duplicate.
    RemoveDuplicate(object);
    // The list may have shrunk since the removal, hence the `min`: an object removed from index 5
    // goes to the end of a list that now holds 3.
    _grid.Objects.Insert(
        IsLastRemoved(object) ? std::min(_lastRemoved.Index, _grid.Objects.Count()) : _grid.Objects.Count(),
        object);
    Register(object);
    // An object outside the map has no tile, but stays listed and registered.
    if (CMapTile* tile = _grid.TileAt(object.Cell())) tile->Objects.Add(object);
}

bool MapObjectRegistry::IsLastRemoved(const MapObject& object) const {
    // `_lastRemoved.Id` is empty until something is removed. Without the first test, an object
    // with no id would pass for one that has come back.
    return !_lastRemoved.Id.empty() && _lastRemoved.Id == object.ObjectId();
}

void MapObjectRegistry::RemoveDuplicate(const MapObject& object) {
    auto isDuplicate = [&](const Ref<MapObject>& other) {
        // Compares the placeables by address. The same placeable in the same position with other
        // transformations is not a duplicate.
        return &other->Placeable() == &object.Placeable() &&
               other->GridPosition.Value() == object.GridPosition.Value() &&
               other->Transformations.Value() == object.Transformations.Value();
    };
    auto found = std::find_if(_grid.Objects.begin(), _grid.Objects.end(), isDuplicate);
    Ref<MapObject> duplicate = found == _grid.Objects.end() ? nullptr : *found;
    // A map has one portal, so the old one counts as a duplicate wherever it stands.
    if (!duplicate && object.Kind() == MapObjectEnum::Portal) duplicate = _grid.Portal.Value();
    if (!duplicate) return;
    Log::Error("Duplicate destroyed: " + duplicate->Placeable().ResourceId);
    // Unlisted before it leaves the scene, so that `Unregister` finds no index for it and leaves
    // `_lastRemoved` alone. `Add` still needs that record for the new object.
    _grid.Objects.Remove(duplicate);
    duplicate->RemoveFromScene();
}

void MapObjectRegistry::Register(MapObject& object) {
    switch (object.Kind()) {
        case MapObjectEnum::Level: {
            auto& level = static_cast<MapLevelObject&>(object);
            // The count doesn't go down. After levels 1, 2 and 3, removing level 2 and putting it
            // back gives it 2 again, while a level with another id gets 4.
            level.Number = IsLastRemoved(object) ? _lastRemoved.LevelNumber : ++_levelCount;
            if (level.LevelId().empty()) {
                Log::Error("LevelId is not set for map object");
                return;
            }
            // A clash is logged but not refused: the new level takes over the id, and the old one
            // stays in `Objects`.
            if (const Ref<MapLevelObject>* old = _grid.Levels.Find(level.LevelId()); old && *old) {
                Log::Error("Level already used: " + level.LevelId());
                Vector2Int oldCell = (*old)->Cell(), newCell = level.Cell();
                Log::Error(
                    Format("Old: ({0}, {1}), new: ({2}, {3})", oldCell.X, oldCell.Y, newCell.X, newCell.Y));
            }
            _grid.Levels.Set(level.LevelId(), level);
            return;
        }
        case MapObjectEnum::Gate:
            _grid.Gates.Set(object.ObjectId(), static_cast<MapGateObject&>(object));
            return;
        case MapObjectEnum::Ruin: {
            auto& ruin = static_cast<MapRuinObject&>(object);
            if (ruin.RuinId().empty()) {
                Log::Error("RuinId is not set for map object");
            } else {
                _grid.Ruins.Set(ruin.RuinId(), ruin);
            }
            return;
        }
        case MapObjectEnum::Portal:
            _grid.Portal.Set(static_cast<MapPortalObject&>(object));
            return;
        case MapObjectEnum::Decoration:
        case MapObjectEnum::Obstacle:
            return;
    }
}

// Compares identities because the key isn't enough: if two levels share a level id, the entry
// belongs to the later one, and destroying the earlier one must not delete it.
template <class T>
static void RemoveUnlessReplaced(ObservableMap<std::string, Ref<T>>& objects, const std::string& id,
                                 const MapObject& removed) {
    const Ref<T>* entry = objects.Find(id);
    if (entry && entry->Id() == removed.Id()) objects.Remove(id);
}

void MapObjectRegistry::Unregister(MapObject& object) {
    if (int index = _grid.Objects.IndexOf(object); index >= 0) {
        bool isLevel = object.Kind() == MapObjectEnum::Level;
        _lastRemoved = {object.ObjectId(), index,
                        isLevel ? static_cast<const MapLevelObject&>(object).Number : 0};
        _grid.Objects.RemoveAt(index);
    }
    // Runs even if the object was no longer listed, because a duplicate that `RemoveDuplicate` has
    // unlisted may still have its entry here.
    switch (object.Kind()) {
        case MapObjectEnum::Level:
            return RemoveUnlessReplaced(_grid.Levels, static_cast<MapLevelObject&>(object).LevelId(), object);
        case MapObjectEnum::Gate:
            return RemoveUnlessReplaced(_grid.Gates, object.ObjectId(), object);
        case MapObjectEnum::Ruin:
            return RemoveUnlessReplaced(_grid.Ruins, static_cast<MapRuinObject&>(object).RuinId(), object);
        case MapObjectEnum::Portal:
            // A new portal may already have taken the slot. In that case it stays.
            if (_grid.Portal.Value().Id() == object.Id()) _grid.Portal.Set(nullptr);
            return;
        case MapObjectEnum::Decoration:
        case MapObjectEnum::Obstacle:
            return;
    }
}

}  // namespace Quarro
