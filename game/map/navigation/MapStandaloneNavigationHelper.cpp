#include "game/map/navigation/MapStandaloneNavigationHelper.h"

#include "game/map/builder/MapBuilderModel.h"
#include "game/map/navigation/LatestLevel.h"
#include "game/map/navigation/MapNavigationModel.h"
#include "game/map/objects/MapLevelObject.h"
#include "game/map/objects/MapPortalObject.h"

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
            _untilOtherType.Clear();
            _isInitialized = false;
            if (type != MapNavigationTypeEnum::Linear) return;
            _builder->LatestBuiltMap
                .Subscribe([this](const std::string& builtMap) {
                    if (!builtMap.empty()) Begin();
                })
                .AddTo(_untilOtherType);
        })
        .AddTo(_disposables);
}

// The portal comes right after the level with its number, what has none comes last.
static int Rank(const MapObject& object) {
    bool isPortal = object.Kind() == MapObjectEnum::Portal;
    int index = (isPortal ? static_cast<const MapPortalObject&>(object).LevelIndexParameter
                          : static_cast<const MapLevelObject&>(object).IndexParameter)
                    ->IntValue.Value();
    return index <= 0 ? INT_MAX : 2 * index + (isPortal ? 1 : 0);
}

void MapStandaloneNavigationHelper::SortObjects() {
    _sortedObjects.clear();
    if (Ref<MapPortalObject> portal = _builder->Portal().Value()) _sortedObjects.push_back(portal);
    for (const auto& [id, level] : _builder->Levels()) _sortedObjects.push_back(level);
    std::ranges::stable_sort(_sortedObjects, {}, [](const Ref<MapObject>& object) { return Rank(*object); });
}

void MapStandaloneNavigationHelper::Begin() {
    SortObjects();
    Ref<MapObject> latest = FindLatestLevel(*_builder, *_progress);
    auto place = std::ranges::find(_sortedObjects, latest);
    _selectedObjectIndex.Set(latest ? static_cast<int>(place - _sortedObjects.begin()) : 0);
    if (!std::exchange(_isInitialized, true)) Bind();
}

void MapStandaloneNavigationHelper::Bind() {
    _selectedObjectIndex.Subscribe([this](int index) { Select(index); }).AddTo(_untilOtherType);
    _builder->UnlockedInteractivePosition.Subscribe([this] { RefreshAvailability(); }).AddTo(_untilOtherType);
    _model->InterestingCell
        .Subscribe([this](Vector2Int cell) {
            auto isThere = [cell](const Ref<MapObject>& object) { return object && object->Cell() == cell; };
            auto found = std::ranges::find_if(_sortedObjects, isThere);
            if (found != _sortedObjects.end())
                _selectedObjectIndex.Set(static_cast<int>(found - _sortedObjects.begin()));
        })
        .AddTo(_untilOtherType);
    _model->SelectNextObject
        .Subscribe([this] {
            int next = _selectedObjectIndex.Value() + 1;
            if (IsAvailable(next)) _selectedObjectIndex.Set(next);
        })
        .AddTo(_untilOtherType);
    _model->SelectPreviousObject
        .Subscribe([this] {
            int previous = _selectedObjectIndex.Value() - 1;
            if (IsAvailable(previous)) _selectedObjectIndex.Set(previous);
        })
        .AddTo(_untilOtherType);
}

void MapStandaloneNavigationHelper::Select(int index) {
    RefreshAvailability();
    auto place = static_cast<std::size_t>(index);
    Ref<MapObject> object = place < _sortedObjects.size() ? _sortedObjects[place] : Ref<MapObject>();
    if (object) _model->SelectInterestingCell.Execute({object->Cell()});
    _model->LatestInteractiveClick.Publish(object);
}

void MapStandaloneNavigationHelper::RefreshAvailability() {
    int index = _selectedObjectIndex.Value();
    _model->IsPrevObjectAvailable.Set(IsAvailable(index - 1));
    _model->IsNextObjectAvailable.Set(IsAvailable(index + 1));
}

bool MapStandaloneNavigationHelper::IsAvailable(int index) const {
    auto place = static_cast<std::size_t>(index);
    if (index < 0 || place >= _sortedObjects.size() || !_sortedObjects[place]) return false;
    const CMapTile* tile = _builder->GetTile(_sortedObjects[place]->Cell());
    return tile && IsRevealed(tile->State.Value());
}

}  // namespace Quarro
