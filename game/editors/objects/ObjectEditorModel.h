#pragma once

#include "engine/flow/Command.h"
#include "engine/flow/Disposables.h"
#include "engine/flow/ObservableList.h"
#include "game/content/objects/ConfigurableSceneObject.h"

#include <vector>

namespace Quarro {

// What the handles on an object change: its transformation, or the parameters that are shown on the level,
// such as areas and paths.
NAMED_ENUM(EditModeEnum, Transformations = 0, Editors = 2)

NAMED_ENUM(ObjectGridTypeEnum, Square = 0, Isometric = 1)

// The object in hand, for its windows and handles. They only send requests; the editor carries them out.
class ObjectEditorModel {
public:
    using ObjectRef = Ref<ConfigurableSceneObject>;

    explicit ObjectEditorModel(ObjectGridTypeEnum gridType);
    virtual ~ObjectEditorModel() = default;

    const ObjectGridTypeEnum GridType;
    // Reset to the first mode for each object.
    Property<EditModeEnum> EditMode;

    // The object in hand. It is in the scene, but not among the objects of the level or map until it is put
    // back. Only the editor sets this.
    Property<ObjectRef> CurrentObject;
    // The transformation of the latest object.
    const ReadOnlyProperty<TransformationSettings> ObjectTransformations;
    // Both are empty while there is no object.
    PlaceableFeatures ObjectFeatures() const;
    const std::vector<std::unique_ptr<ObjectParameter>>& ObjectParameters() const;

    // All objects in the level or on the map, without the one in hand.
    const ObservableList<ObjectRef>& OtherObjects() const { return _others; }
    Vector2Int GetCell(Vector2 world) const;
    std::vector<ObjectRef> GetObjectsInCell(Vector2Int cell) const;

    // Only available while there is an object.
    Command<> SaveObject;
    Command<> DeleteObject;
    // Moves the object to this position in the world, or to the nearest one that it may have.
    Command<Vector2> MoveObject;
    Command<TransformationSettings> ChangeTransformation;

protected:
    // Mirrors `objects`, of any type, as the other objects. They must outlive this.
    template <class T>
    void Follow(const ObservableList<Ref<T>>& objects) {
        for (const Ref<T>& object : objects) _others.Add(object);
        objects.Added()
            .Subscribe([this](const ListItem<Ref<T>>& added) { _others.Insert(added.Index, added.Value); })
            .AddTo(_disposables);
        objects.Removed()
            .Subscribe([this](const ListItem<Ref<T>>& removed) { _others.RemoveAt(removed.Index); })
            .AddTo(_disposables);
        objects.Reset().Subscribe([this] { _others.Clear(); }).AddTo(_disposables);
    }

private:
    ReadOnlyProperty<bool> HasObject() const;

    ObservableList<ObjectRef> _others;
    Disposables _disposables;
};

}  // namespace Quarro
