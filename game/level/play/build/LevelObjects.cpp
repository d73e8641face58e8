/*
 * Creates a level's objects from their records and settles conflicts between them. Each record
 * passes through `TryCreate`, then `RemoveDuplicatesAndClaimCells`, then `Bind`, which opens the
 * cells around the object and adds it to the model's list. `Spawn` delays `Bind` until its whole
 * batch exists, while `Add` goes straight through. When a duplicate is found, the newer object
 * wins. Destroy notices take objects off the list and release the cells they supplied.
 */
#include "game/level/play/build/LevelObjects.h"

#include "engine/base/Log.h"
#include "game/content/items/GatewayItem.h"
#include "game/content/records/ContentLimits.h"
#include "game/level/rewards/DropState.h"

#include <algorithm>

namespace Quarro {

void LevelObjects::Construct(SceneObjectFactory& factory, Ref<SceneObject> root) {
    _factory = &factory;
    _root = std::move(root);
}

void LevelObjects::Clear() {
    _failedRecords.clear();
    // If a level was still being built, some of its objects aren't in the model's list yet.
    for (const ObjectRef& object : std::exchange(_unboundObjects, {})) {
        if (object) object->RemoveFromScene();
    }
    // Loops over a copy, in case removing an object changes the list.
    for (const ObjectRef& object : std::vector<ObjectRef>(_model._objects.begin(), _model._objects.end())) {
        if (object) object->RemoveFromScene();
    }
    _model._objects.Clear();
    // Dropped last, so that the removals above can still release cells, while later notices can't
    // touch the next level.
    _destroySubscriptions.Clear();
}

Task<SceneObjectFactory::Spawned> LevelObjects::TryCreate(std::shared_ptr<const LevelData> level,
                                                          BasicObjectData record,
                                                          const DropState* dropState) {
    // Static, so that it stays valid while the coroutine is suspended, even if the configuration
    // only refers to it.
    static const DropState emptyDropState;
    if (record.ItemId.empty()) co_return SceneObjectFactory::Spawned{};
    SceneObjectFactory::LevelConfig config{*level->World(), dropState ? *dropState : emptyDropState, *_root};
    // A record that causes a standard exception costs only its own object: the error is logged,
    // and the caller can go on.
    try {
        ContentLimits::CheckPointDistances(record);
        co_return co_await _factory->Create(record, config);
    } catch (const std::exception& error) {
        Log::Error(record.ItemId + ": " + error.what());
    }
    co_return SceneObjectFactory::Spawned{};
}

// `records` is held by reference, so the caller must keep it alive until the task ends.
// `LevelBuilder::Load` does, since its command owns the level.
Task<> LevelObjects::Spawn(std::shared_ptr<const LevelData> level,
                           const std::vector<BasicObjectData>& records, const DropState* dropState) {
    _unboundObjects.clear();
    for (auto record = records.begin(); record != records.end(); ++record) {
        // Counts this batch too, since its objects aren't in the model's list yet. With room for 2
        // more and 5 good records, the last 3 are kept as failed.
        if (_model._objects.Count() + std::ssize(_unboundObjects) >= ContentLimits::MaxLevelObjects) {
            Log::Error("The level has more things than there is room for");
            _failedRecords.insert(_failedRecords.end(), record, records.end());
            break;
        }
        const SceneObjectFactory::Spawned spawned = co_await TryCreate(level, *record, dropState);
        if (spawned.Result == SpawnResult::NotFound) {
            Log::Error("Item not found (" + level->World()->ResourceId + "): " + record->ItemId);
            _failedRecords.push_back(*record);
        }
        if (spawned.Result != SpawnResult::Ok) continue;
        RemoveDuplicatesAndClaimCells(*spawned.Object);
        _unboundObjects.push_back(*spawned.Object);
    }
    // Objects destroyed in the meantime are null here and are skipped.
    for (const ObjectRef& object : std::exchange(_unboundObjects, {})) {
        if (object) Bind(*object);
    }
}

Task<bool> LevelObjects::Add(std::shared_ptr<const LevelData> level, BasicObjectData record) {
    const SceneObjectFactory::Spawned spawned = co_await TryCreate(level, record, nullptr);
    if (spawned.Result == SpawnResult::NotFound) _failedRecords.push_back(std::move(record));
    if (spawned.Result != SpawnResult::Ok) co_return false;
    RemoveDuplicatesAndClaimCells(*spawned.Object);
    Bind(*spawned.Object);
    co_return true;
}

void LevelObjects::RemoveDuplicatesAndClaimCells(ConfigurableSceneObject& object) {
    RemoveDuplicatesOf(object);
    if (object.GetTileOverrides().empty()) return;
    _tiles.AddOverrides(object);
    object.OnDestroyAsObservable()
        .Subscribe([this, owner = ObjectRef(object)] { _tiles.ReleaseOverrides(owner); })
        .AddTo(_destroySubscriptions);
}

// A gateway item may exist only once, wherever it stands, so placing it again replaces the old
// one. Objects of other items are duplicates only if the position and transformations match too.
void LevelObjects::RemoveDuplicatesOf(const ConfigurableSceneObject& object) {
    const PlaceableItem& item = object.Placeable();
    const bool isGateway = dynamic_cast<const GatewayItem*>(&item) != nullptr;
    auto duplicate =
        std::find_if(_model._objects.begin(), _model._objects.end(), [&](const ObjectRef& other) {
            return other && &other->Placeable() == &item &&
                   (isGateway || (other->GridPosition.Value() == object.GridPosition.Value() &&
                                  other->Transformations.Value() == object.Transformations.Value()));
        });
    if (duplicate != _model._objects.end()) RemoveDuplicate(**duplicate, "by position and type");
    for (const Held<CTile>& tile : object.GetTileOverrides()) {
        // Two objects can't supply the same cell, so the earlier owner goes before `AddOverrides`
        // claims it.
        if (ConfigurableSceneObject* other = _tiles.OwnerOf(tile->Cell()); other && other != &object)
            RemoveDuplicate(*other, "by tile overrides");
    }
}

void LevelObjects::RemoveDuplicate(ConfigurableSceneObject& object, const char* reason) {
    Log::Error("Duplicate destroyed: " + object.Placeable().ResourceId + " (" + reason + ")");
    const ObjectRef removed(object);
    // Listeners hear of this while the object is still in the scene.
    _model.ObjectReplaced.Next(removed);
    _model._objects.Remove(removed);
    std::erase(_unboundObjects, removed);
    // Frees the cells at once instead of waiting for the destroy notice, since the new object
    // claims its own next.
    _tiles.ReleaseOverrides(removed);
    object.RemoveFromScene();
}

void LevelObjects::Bind(ConfigurableSceneObject& object) {
    object.OnDestroyAsObservable()
        .Subscribe([this, reference = ObjectRef(object)] { _model._objects.Remove(reference); })
        .AddTo(_destroySubscriptions);
    // Names the object as the requester, so that it gets the level's tile beneath its own
    // overrides, not the tile that it supplies itself.
    const ConfigurableSceneObject::GetTile getTile = [this, &object](Vector2 position) -> CTile& {
        return _tiles.Get(position, &object);
    };
    object.ProcessNeighbours(getTile);
    object.LinkToTiles(getTile);
    _model._objects.Add(object);
}

void LevelObjects::ClearCellsForObjects() const {
    for (const ObjectRef& object : _model._objects)
        object->ProcessNeighbours(
            [this, &object](Vector2 position) -> CTile& { return _tiles.Get(position, object.Get()); });
}

PlacesToKeepClear LevelObjects::PlacesToKeepClear() const {
    Quarro::PlacesToKeepClear places;
    for (const ObjectRef& object : _model._objects) {
        const Vector2 position = object->GridPosition.Value();
        places.Positions.push_back(position);
        // Pelko's rope comes through the ceiling above a start or exit. No decoration may grow there.
        if (auto* gateway = dynamic_cast<const GatewayItem*>(&object->Placeable()))
            places.Positions.push_back(position + Vector2(0, static_cast<float>(gateway->Height)));
    }
    return places;
}

std::vector<BasicObjectData> LevelObjects::Dump(Vector2Int offset) const {
    std::vector<BasicObjectData> records;
    for (const ObjectRef& object : _model._objects) records.push_back(object->Dump(offset));
    // Live objects are given the offset, but failed records still hold the old position: (2, 3)
    // with offset (1, 0) becomes (3, 3). This shifts copies, so that the next save doesn't move
    // them twice.
    for (BasicObjectData record : _failedRecords) {
        record.GridPosition += static_cast<Vector2>(offset);
        records.push_back(std::move(record));
    }
    return records;
}

}  // namespace Quarro
