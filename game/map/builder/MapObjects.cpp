/*
 * Records a map's objects in the grid: in one ordered list, in a lookup for levels, gates, ruins
 * or the portal, and on the tile where each object stands. An object enters through `Add`, which
 * also subscribes to its destruction, and that event runs `Unregister`. In between, `_lastRemoved`
 * remembers the latest object to leave the list, so that putting it back restores its index and,
 * for a level, its number.
 */
#include "game/map/builder/MapObjects.h"

#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "game/map/objects/MapGateObject.h"
#include "game/map/objects/MapLevelObject.h"
#include "game/map/objects/MapPortalObject.h"
#include "game/map/objects/MapRuinObject.h"

#include <algorithm>

namespace Quarro {

void MapObjects::Add(MapObject& object) {
    object.OnDestroyAsObservable().Subscribe([this, &object] { Unregister(object); }).AddTo(_disposables);
    // Comes before the insertion, so that the search can't find the new object itself, and before
    // `Register`, so that the old portal is still in its slot to be found.
    RemoveDuplicate(object);
    // A returning object goes back to its old index, or to the end if the list is now shorter:
    // index 4 becomes 2 in a list of 2. Others are appended.
    _grid.Objects.Insert(
        IsLastRemoved(object) ? std::min(_lastRemoved.Index, _grid.Objects.Count()) : _grid.Objects.Count(),
        object);
    Register(object);
    if (CMapTile* tile = _grid.TileAt(object.Cell())) tile->Objects.Add(object);
}

bool MapObjects::IsLastRemoved(const MapObject& object) const {
    // Objects without an id are treated as new, even while nothing has been removed and the stored
    // id is empty too.
    return !_lastRemoved.Id.empty() && _lastRemoved.Id == object.ObjectId();
}

void MapObjects::RemoveDuplicate(const MapObject& object) {
    // All three must match, so different placeables may share a position, and so may the same
    // placeable with different transformations.
    auto isSame = [&](const Ref<MapObject>& other) {
        return &other->Placeable() == &object.Placeable() &&
               other->GridPosition.Value() == object.GridPosition.Value() &&
               other->Transformations.Value() == object.Transformations.Value();
    };
    auto found = std::find_if(_grid.Objects.begin(), _grid.Objects.end(), isSame);
    Ref<MapObject> duplicate = found == _grid.Objects.end() ? nullptr : *found;
    // For a portal, position doesn't matter: whichever one holds the slot has to go.
    if (!duplicate && object.Kind() == MapObjectEnum::Portal) duplicate = _grid.Portal.Value();
    if (!duplicate) return;
    Log::Error("Duplicate destroyed: " + duplicate->Placeable().ResourceId);
    // The order matters: with the duplicate already off the list, its destruction can't overwrite
    // `_lastRemoved`, which `Add` reads next to place and number the new object.
    _grid.Objects.Remove(duplicate);
    duplicate->RemoveFromScene();
}

void MapObjects::Register(MapObject& object) {
    switch (object.Kind()) {
        case MapObjectEnum::Level: {
            auto& level = static_cast<MapLevelObject&>(object);
            // The number is given before the id is checked, so a level without an id uses one up
            // too. With `_levelCount` at 5, a new level gets 6, while one that returns keeps its
            // number and leaves the count at 5.
            level.Number = IsLastRemoved(object) ? _lastRemoved.Number : ++_levelCount;
            if (level.LevelId().empty()) {
                Log::Error("LevelId is not set for map object");
                return;
            }
            // Reports both cells so that the clash can be found on the map, then lets the new
            // level replace the old one in the lookup.
            if (const Ref<MapLevelObject>* old = _grid.Levels.Find(level.LevelId()); old && *old) {
                Log::Error("Level already used: " + level.LevelId());
                Vector2Int before = (*old)->Cell(), now = level.Cell();
                Log::Error(Format("Old: ({0}, {1}), new: ({2}, {3})", before.X, before.Y, now.X, now.Y));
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
        // These have no lookup of their own: they are found through the list and their tile.
        case MapObjectEnum::Decoration:
        case MapObjectEnum::Obstacle:
            return;
    }
}

// Removes the entry, unless another object has taken its place.
template <class T>
static void Forget(ObservableMap<std::string, Ref<T>>& objects, const std::string& id,
                   const MapObject& gone) {
    const Ref<T>* known = objects.Find(id);
    if (known && known->Id() == gone.Id()) objects.Remove(id);
}

void MapObjects::Unregister(MapObject& object) {
    // The index is negative for a duplicate that was unlisted earlier. `_lastRemoved` then keeps
    // the object that it had.
    if (int index = _grid.Objects.IndexOf(object); index >= 0) {
        bool isLevel = object.Kind() == MapObjectEnum::Level;
        // The index and the number have to be saved here, as this is the last point where both are
        // known. Other kinds store 0, which `Register` doesn't read.
        _lastRemoved = {object.ObjectId(), index,
                        isLevel ? static_cast<const MapLevelObject&>(object).Number : 0};
        _grid.Objects.RemoveAt(index);
    }
    // Not tied to the index check above, since an unlisted duplicate can still be in a lookup. If
    // its replacement has already taken the entry, `Forget` leaves that in place.
    switch (object.Kind()) {
        case MapObjectEnum::Level:
            return Forget(_grid.Levels, static_cast<MapLevelObject&>(object).LevelId(), object);
        case MapObjectEnum::Gate:
            return Forget(_grid.Gates, object.ObjectId(), object);
        case MapObjectEnum::Ruin:
            return Forget(_grid.Ruins, static_cast<MapRuinObject&>(object).RuinId(), object);
        case MapObjectEnum::Portal:
            // Clears the slot only for the portal that it holds, so the end of an old portal
            // doesn't erase its successor.
            if (_grid.Portal.Value().Id() == object.Id()) _grid.Portal.Set(nullptr);
            return;
        case MapObjectEnum::Decoration:
        case MapObjectEnum::Obstacle:
            return;
    }
}

}  // namespace Quarro
