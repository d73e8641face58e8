#include "game/editors/objects/ObjectMover.h"

#include "engine/flow/Operators.h"
#include "engine/scene/Copies.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/UiImage.h"
#include "game/app/CamerasModel.h"
#include "game/app/tools/CellUtils.h"
#include "game/editors/objects/CellLegend.h"
#include "game/editors/objects/ObjectEditorModel.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(ObjectMover);

void ObjectMover::Describe(Description<ObjectMover>& fields) {
    fields.Require("SquareTemplate", &ObjectMover::_squareTemplate)
        .Require("IsometricTemplate", &ObjectMover::_isometricTemplate)
        .Add("BaseColor", &ObjectMover::_baseColor)
        .Add("OccupiedColor", &ObjectMover::_occupiedColor)
        .Add("LinkedColor", &ObjectMover::_linkedColor)
        .Require("Grip", &ObjectMover::_grip)
        .Require("Legend", &ObjectMover::_legend);
}

void ObjectMover::Construct(ObjectEditorModel& model, CamerasModel& cameras) {
    _model = &model;
    _cameras = &cameras;
    _squareTemplate->Object().SetActive(false);
    _isometricTemplate->Object().SetActive(false);
    _legend->Setup(_baseColor, _occupiedColor, _linkedColor);
    using Cells = std::vector<ObjectCell>;
    (CombineLatest(model.CurrentObject, model.EditMode) |
     Select([](const Ref<ConfigurableSceneObject>& object, EditModeEnum mode) {
         if (!object || mode != EditModeEnum::Transformations) return ReadOnlyProperty<Cells>(Cells());
         object->RecalculateCells();
         return object->Cells();
     }) |
     SwitchLatest())
        .Subscribe([this](const Cells& cells) { ShowCells(cells); })
        .AddTo(UntilDestroyed);
    cameras.WorldCameraRect.Subscribe([this] { PlaceCells(); }).AddTo(UntilDestroyed);
}

void ObjectMover::ShowCells(const std::vector<ObjectCell>& cells) {
    _cells = cells;
    bool isSquare = _model->GridType == ObjectGridTypeEnum::Square;
    SceneObject& pattern = (isSquare ? _squareTemplate : _isometricTemplate)->Object();
    while (_gizmos.size() < cells.size()) _gizmos.push_back(Instantiate(pattern).Need<UiImage>());
    for (std::size_t i = 0; i < _gizmos.size(); ++i) {
        _gizmos[i]->Object().SetActive(i < cells.size());
        if (i < cells.size()) _gizmos[i]->Color = ColorOf(cells[i].Type);
    }
    _grip->Object().SetActive(!cells.empty());
    _legend->Object().SetActive(!cells.empty());
    PlaceCells();
}

const Color& ObjectMover::ColorOf(ObjectCellEnum type) const {
    return type == ObjectCellEnum::Linked     ? _linkedColor
           : type == ObjectCellEnum::Occupied ? _occupiedColor
                                              : _baseColor;
}

void ObjectMover::PlaceCells() {
    if (_cells.empty()) return;
    constexpr float MinGripSize = 110;
    float unitSize = _cameras->OneUnitSize.Value();
    bool isSquare = _model->GridType == ObjectGridTypeEnum::Square;
    Vector2 size{unitSize, isSquare ? unitSize : unitSize * Utils::CellUtils::AspectRatio};
    Vector2 minCenter{1e6f, 1e6f}, maxCenter{-1e6f, -1e6f};
    for (std::size_t i = 0; i < _cells.size(); ++i) {
        Vector2Int cell = _cells[i].Position();
        Vector3 world = isSquare ? Utils::CellUtils::SquareSpaceToWorld(cell)
                                 : Utils::CellUtils::IsometricSpaceToWorld(cell);
        Vector2 center = _cameras->WorldToUi(world.XY());
        _gizmos[i]->Area().SetSizeDelta(size);
        _gizmos[i]->Object().SetPosition(Vector3(center));
        minCenter = {std::min(minCenter.X, center.X), std::min(minCenter.Y, center.Y)};
        maxCenter = {std::max(maxCenter.X, center.X), std::max(maxCenter.Y, center.Y)};
    }
    _grip->SetSizeDelta({std::max(maxCenter.X - minCenter.X + size.X, MinGripSize),
                         std::max(maxCenter.Y - minCenter.Y + size.Y, MinGripSize)});
    _grip->Object().SetPosition(Vector3((minCenter + maxCenter) * 0.5f));
}

void ObjectMover::OnDragBegan(const PointerEvent& event) {
    const Ref<ConfigurableSceneObject>& object = _model->CurrentObject.Value();
    if (object) _grabOffset = object->Position().Value().XY() - _cameras->UiToWorld(event.PressPosition);
}

void ObjectMover::OnDragged(const PointerEvent& event) {
    _model->MoveObject.Execute(_cameras->UiToWorld(event.Position) + _grabOffset);
}

}  // namespace Quarro
