/*
 * Moves the player through a linear map one object at a time. Each newly built map gets a starting
 * object, and from then on steps and the state of the step buttons are calculated from
 * `_currentObject`. The order of objects is built anew for each query, so it follows opened cells
 * and finished gates without a cache. Moves go out through the navigation model, and its
 * `InterestingCell` brings back taps and camera moves.
 */
#include "game/map/navigation/MapStandaloneNavigationHelper.h"

#include "game/map/builder/MapBuilderModel.h"
#include "game/map/navigation/LatestLevel.h"
#include "game/map/navigation/MapNavigationModel.h"
#include "game/map/objects/MapLevelObject.h"
#include "game/map/objects/MapPortalObject.h"
#include "game/map/progress/ProgressModel.h"

#include <algorithm>
#include <climits>

namespace Quarro {

void MapStandaloneNavigationHelper::Construct(MapNavigationModel& model, MapBuilderModel& builder,
                                              ProgressModel& progress) {
    _model = &model;
    _builder = &builder;
    _progress = &progress;
    model.NavigationType
        .Subscribe([this](MapNavigationTypeEnum type) {
            // Also drops what `Bind` subscribed to. `_isInitialized` has to be reset with it, or
            // the next `Begin` wouldn't bind again.
            _untilTypeChanges.Clear();
            _isInitialized = false;
            if (type != MapNavigationTypeEnum::Linear) return;
            _builder->LatestBuiltMap
                .Subscribe([this](const std::string& stageId) {
                    if (!stageId.empty()) Begin();
                })
                .AddTo(_untilTypeChanges);
        })
        .AddTo(_disposables);
}

// Returns the number by which levels and the portal are sorted. The portal comes right after the level with
// the same index, and objects without an index come last.
static int SortKeyOf(const MapObject& object) {
    // Accepts only levels and the portal, since whatever isn't a portal is cast to a level. Gates
    // and ruins therefore join the list after the sort.
    bool isPortal = object.Kind() == MapObjectEnum::Portal;
    int index = (isPortal ? static_cast<const MapPortalObject&>(object).LevelIndexParameter
                          : static_cast<const MapLevelObject&>(object).IndexParameter)
                    ->IntValue.Value();
    // Doubling leaves a free odd number after each level for the portal: level 3 gets 6, a portal
    // with index 3 gets 7, and level 4 gets 8.
    return index <= 0 ? INT_MAX : 2 * index + (isPortal ? 1 : 0);
}

void MapStandaloneNavigationHelper::Begin() {
    _currentObject = FindLatestLevel(*_builder, *_progress);
    if (!_currentObject) {
        std::vector<Ref<MapObject>> objects = ObjectsInOrder();
        if (!objects.empty()) _currentObject = objects.front();
    }
    if (_currentObject) GoTo(_currentObject);
    // `Begin` runs for each map that is built, but a second `Bind` would make each command step
    // twice.
    if (!std::exchange(_isInitialized, true)) Bind();
}

void MapStandaloneNavigationHelper::Bind() {
    _builder->UnlockedInteractivePosition.Subscribe([this] { RefreshAvailability(); })
        .AddTo(_untilTypeChanges);
    _model->InterestingCell
        .Subscribe([this](Vector2Int cell) {
            Ref<MapObject> object = _builder->SelectableObjectAt(cell);
            if (!object || object == _currentObject || LacksLevel(*object)) return;
            _currentObject = object;
            RefreshAvailability();
            // Gates and ruins only react if the player chooses them, not if the camera goes there.
            bool isLevelOrPortal =
                object->Kind() == MapObjectEnum::Level || object->Kind() == MapObjectEnum::Portal;
            // A tap has already set `LatestInteractiveClick` when its cell arrives here, so that
            // object isn't published a second time.
            if (isLevelOrPortal && object != _model->LatestInteractiveClick.Value())
                _model->LatestInteractiveClick.Publish(object);
        })
        .AddTo(_untilTypeChanges);
    _model->SelectNextObject.Subscribe([this] { Step(1); }).AddTo(_untilTypeChanges);
    _model->SelectPreviousObject.Subscribe([this] { Step(-1); }).AddTo(_untilTypeChanges);
}

bool MapStandaloneNavigationHelper::LacksLevel(const MapObject& object) const {
    return object.Kind() == MapObjectEnum::Level &&
           _progress->IsLevelMissing(static_cast<const MapLevelObject&>(object).LevelId());
}

std::vector<Ref<MapObject>> MapStandaloneNavigationHelper::ObjectsInOrder() const {
    std::vector<Ref<MapObject>> order;
    if (Ref<MapPortalObject> portal = _builder->Portal().Value()) order.push_back(portal);
    for (const auto& [id, level] : _builder->Levels()) {
        if (!LacksLevel(*level)) order.push_back(level);
    }
    // Stable, so equal keys keep the order of insertion: a portal without an index comes before
    // the levels without one.
    std::ranges::stable_sort(order, {}, [](const Ref<MapObject>& object) { return SortKeyOf(*object); });

    auto isReached = [this](const Ref<MapObject>& object) { return IsReached(*object); };
    // `base` gives the position right after the object found. If only the objects at 0 and 2 of
    // four are reached, that is 3. If none is reached, it is the beginning.
    auto afterLastReached = std::find_if(order.rbegin(), order.rend(), isReached).base();
    // Collected separately, since appending to `order` could invalidate `afterLastReached`.
    std::vector<Ref<MapObject>> gatesAndRuins;
    for (const Ref<MapObject>& object : _builder->Objects()) {
        bool isGateOrRuin =
            object && (object->Kind() == MapObjectEnum::Gate || object->Kind() == MapObjectEnum::Ruin);
        if (!isGateOrRuin) continue;
        const CMapTile* tile = _builder->GetTile(object->Cell());
        // Skips gates and ruins that are finished or not reached yet, unless the player is at one.
        bool isWaiting = tile && tile->State.Value() == MapTileStateEnum::NoncompleteInteractive;
        // If the current gate left the order once it is finished, `ObjectStepsAway` would find no
        // neighbours and both step buttons would turn off.
        if (isWaiting || object == _currentObject) gatesAndRuins.push_back(object);
    }
    order.insert(afterLastReached, gatesAndRuins.begin(), gatesAndRuins.end());
    return order;
}

Ref<MapObject> MapStandaloneNavigationHelper::ObjectStepsAway(int steps) const {
    std::vector<Ref<MapObject>> order = ObjectsInOrder();
    auto current = std::ranges::find(order, _currentObject);
    auto index = current - order.begin() + steps;
    // Without the current object in the order, `index` means nothing, so that is checked first.
    // With three objects and the last one current, a step of 1 gives index 3 and thus null.
    if (current == order.end() || index < 0 || index >= std::ssize(order) || !IsReached(*order[index]))
        return {};
    return order[index];
}

void MapStandaloneNavigationHelper::Step(int steps) {
    if (Ref<MapObject> object = ObjectStepsAway(steps)) GoTo(object);
}

void MapStandaloneNavigationHelper::GoTo(const Ref<MapObject>& object) {
    // Set before the cell is requested, because the request can come back through
    // `InterestingCell`, where the current object is ignored. Otherwise a step to a level would
    // publish its click twice.
    _currentObject = object;
    RefreshAvailability();
    _model->SelectInterestingCell.Execute({object->Cell()});
    // Don't choose ruins, or their window would open each time the player passes one.
    if (object->Kind() != MapObjectEnum::Ruin) _model->LatestInteractiveClick.Publish(object);
}

void MapStandaloneNavigationHelper::RefreshAvailability() {
    _model->IsPrevObjectAvailable.Set(ObjectStepsAway(-1) != nullptr);
    _model->IsNextObjectAvailable.Set(ObjectStepsAway(1) != nullptr);
}

bool MapStandaloneNavigationHelper::IsReached(const MapObject& object) const {
    const CMapTile* tile = _builder->GetTile(object.Cell());
    // An object without a tile counts as not reached.
    return tile && IsRevealed(tile->State.Value());
}

}  // namespace Quarro
