#pragma once

#include "engine/flow/Command.h"
#include "engine/flow/Disposables.h"
#include "engine/flow/ObservableList.h"
#include "game/content/objects/ConfigurableSceneObject.h"

#include <vector>

namespace Quarro {

// Which handles the object being edited has: `Transformations` are those for moving, rotating and scaling it,
// `Editors` those for its areas, paths and points.
NAMED_ENUM(EditModeEnum, Transformations = 0, Editors = 2)

NAMED_ENUM(ObjectGridTypeEnum, Square = 0, Isometric = 1)

// The object being edited, for the windows and handles that change it. They set its parameters directly. To
// move, transform, put down or delete it, they execute commands, which `BasicEditor` carries out.
class ObjectEditorModel {
public:
    using ObjectRef = Ref<ConfigurableSceneObject>;

    explicit ObjectEditorModel(ObjectGridTypeEnum gridType);
    virtual ~ObjectEditorModel() = default;

    const ObjectGridTypeEnum GridType;
    // Reset to `Transformations` for each object.
    Property<EditModeEnum> EditMode;

    // The object being edited, or null. It is in the scene, but not among the objects of the level or map
    // until the player puts it down. Only `BasicEditor` sets this.
    Property<ObjectRef> CurrentObject;
    // The transformation of `CurrentObject`. Doesn't change when `CurrentObject` becomes null.
    const ReadOnlyProperty<TransformationSettings> ObjectTransformations;
    // While no object is being edited, `ObjectFeatures` allows nothing, and `ObjectParameters` is empty.
    PlaceableFeatures ObjectFeatures() const;
    const std::vector<std::unique_ptr<ObjectParameter>>& ObjectParameters() const;

    // All objects in the level or on the map. Doesn't include `CurrentObject`.
    const ObservableList<ObjectRef>& OtherObjects() const { return _otherObjects; }
    Vector2Int GetCell(Vector2 worldPoint) const;
    std::vector<ObjectRef> GetObjectsInCell(Vector2Int cell) const;

    // These commands can only be executed while an object is being edited. `SaveObject` puts it down.
    Command<> SaveObject;
    Command<> DeleteObject;
    // Moves the object to this position in the world, or to the nearest one that is allowed.
    Command<Vector2> MoveObject;
    Command<TransformationSettings> ChangeTransformation;

protected:
    // Keeps `OtherObjects` in sync with `objects`, which must outlive this.
    template <class T>
    void SyncOtherObjectsWith(const ObservableList<Ref<T>>& objects) {
        for (const Ref<T>& object : objects) _otherObjects.Add(object);
        objects.Added()
            .Subscribe(
                [this](const ListItem<Ref<T>>& added) { _otherObjects.Insert(added.Index, added.Value); })
            .AddTo(_disposables);
        objects.Removed()
            .Subscribe([this](const ListItem<Ref<T>>& removed) { _otherObjects.RemoveAt(removed.Index); })
            .AddTo(_disposables);
        objects.Cleared().Subscribe([this] { _otherObjects.Clear(); }).AddTo(_disposables);
    }

private:
    ReadOnlyProperty<bool> HasObject() const;

    ObservableList<ObjectRef> _otherObjects;
    Disposables _disposables;
};

}  // namespace Quarro
