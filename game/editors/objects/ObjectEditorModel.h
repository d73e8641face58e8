#pragma once

#include "engine/flow/Command.h"
#include "engine/flow/Disposables.h"
#include "engine/flow/ObservableList.h"
#include "game/content/objects/ConfigurableSceneObject.h"

#include <vector>

namespace Quarro {

// What handles on the object change: where and how it stands, or those of its parameters that are places.
NAMED_ENUM(EditModeEnum, Transformations = 0, Editors = 2)

NAMED_ENUM(ObjectGridTypeEnum, Square = 0, Isometric = 1)

// The object in hand, for all windows and handles that change it. They only ask; the editor does it.
class ObjectEditorModel {
public:
    using ObjectRef = Ref<ConfigurableSceneObject>;

    explicit ObjectEditorModel(ObjectGridTypeEnum gridType);
    virtual ~ObjectEditorModel() = default;

    const ObjectGridTypeEnum GridType;
    // Back at the first with each object.
    Property<EditModeEnum> EditMode;

    // It stands in the scene, but not in the level or map: nobody finds it among their objects until it is
    // put back. Only the editor sets it.
    Property<ObjectRef> CurrentObject;
    // Of the latest one.
    const ReadOnlyProperty<TransformationSettings> ObjectTransformations;
    // Nothing while there is no object.
    PlaceableFeatures ObjectFeatures() const;
    const std::vector<std::unique_ptr<ObjectParameter>>& ObjectParameters() const;

    // All that stands in the level or on the map.
    const ObservableList<ObjectRef>& OtherObjects() const { return _others; }
    Vector2Int GetCell(Vector2 world) const;
    std::vector<ObjectRef> GetObjectsInCell(Vector2Int cell) const;

    // Only while there is an object.
    Command<> SaveObject;
    Command<> DeleteObject;
    // To a place in the world. It goes to the nearest where it may stand.
    Command<Vector2> MoveObject;
    Command<TransformationSettings> ChangeTransformation;

protected:
    // `objects` are the others, whatever they are. They live longer.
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
