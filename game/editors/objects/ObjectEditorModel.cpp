#include "game/editors/objects/ObjectEditorModel.h"

#include "engine/flow/Operators.h"
#include "game/app/tools/CellUtils.h"

namespace Quarro {

ObjectEditorModel::ObjectEditorModel(ObjectGridTypeEnum gridType)
    : GridType(gridType),
      ObjectTransformations(
          CurrentObject | Where([](const ObjectRef& object) { return bool(object); }) |
          Select([](const ObjectRef& object) { return object->Transformations.AsReadOnly(); }) |
          SwitchLatest() | ToProperty(TransformationSettings())),
      SaveObject(HasObject()),
      DeleteObject(HasObject()),
      MoveObject(HasObject()),
      ChangeTransformation(HasObject()) {
    CurrentObject.Subscribe([this] { EditMode.Set(EditModeEnum::Transformations); }).AddTo(_disposables);
}

PlaceableFeatures ObjectEditorModel::ObjectFeatures() const {
    const ConfigurableSceneObject* object = CurrentObject.Value().Get();
    return object ? object->Placeable().Features : PlaceableFeatures();
}

const std::vector<std::unique_ptr<ObjectParameter>>& ObjectEditorModel::ObjectParameters() const {
    static const std::vector<std::unique_ptr<ObjectParameter>> None;
    const ConfigurableSceneObject* object = CurrentObject.Value().Get();
    return object ? object->Parameters.All() : None;
}

Vector2Int ObjectEditorModel::GetCell(Vector2 worldPoint) const {
    return GridType == ObjectGridTypeEnum::Isometric
               ? Utils::CellUtils::WorldToIsometricCell(Vector3(worldPoint))
               : Utils::CellUtils::WorldToSquareCell(Vector3(worldPoint));
}

std::vector<ObjectEditorModel::ObjectRef> ObjectEditorModel::GetObjectsInCell(Vector2Int cell) const {
    std::vector<ObjectRef> found;
    for (const ObjectRef& object : _otherObjects) {
        if (object && object->IsInCell(cell)) found.push_back(object);
    }
    return found;
}

ReadOnlyProperty<bool> ObjectEditorModel::HasObject() const {
    return CurrentObject | Select([](const ObjectRef& object) { return bool(object); }) | ToProperty(false);
}

}  // namespace Quarro
