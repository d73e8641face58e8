#pragma once

#include "engine/flow/Property.h"
#include "engine/flow/ReplaySubject.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/SceneObject.h"
#include "game/app/tools/Shape.h"
#include "game/app/values/ObjectCell.h"
#include "game/content/items/PlaceableItem.h"
#include "game/content/objects/ObjectParameterList.h"
#include "game/content/records/BasicObjectData.h"

#include <functional>

namespace Quarro {

class CTile;

// Base of all objects that are placed in levels and on world maps, with everything that builders and editors
// need to know about them. An object is created from a record, and can be written back to one.
//
// Life cycle: the template is copied, and `Configure` is called. The rest happens only in levels. Once all
// objects exist, each can clear the tiles in its way (`ProcessNeighbours`) and watch the tiles that hold it
// (`LinkToTiles`). `StartSimulation` is called when play begins.
class ConfigurableSceneObject : public ComponentOf<ConfigurableSceneObject> {
public:
    // Returns a cell's tile, which may be one that an object supplies, or a border tile outside the level.
    using GetTile = std::function<CTile&(Vector2 gridPosition)>;
    static void Describe(Description<ConfigurableSceneObject>& fields);

    // The child objects that are scaled and rotated. If one is null, the whole object is scaled or rotated
    // instead.
    Ref<SceneObject> ScaleRoot;
    Ref<SceneObject> RotationRoot;
    // The outlines of the ground that the object stands on or in, relative to the object. If a tile that they
    // cover is removed, `OnGroundLost` is called.
    std::vector<Shape> Anchors;

    // --- Identity ---
    // The id of this object, by which saved games refer to it.
    const std::string& ObjectId() const { return _data.Id; }
    const BasicObjectData& Data() const { return _data; }
    // The item that supplies the template and features: the `MechanicsVisualItem` of a mechanics object,
    // `UntypedItem` for any other.
    const PlaceableItem& Placeable() const { return *_placeable; }
    int SkinCount() const;
    // The object's name in the editors: a translation key, or text to be shown as it is.
    virtual std::string ToEditorString() const { return Placeable().TranslationKey; }
    // Returns a record of the object's current state. `bottomLeftOffset` is added to its position: when a
    // level is extended on the left or at the bottom, all its objects get higher coordinates.
    BasicObjectData Dump(Vector2Int bottomLeftOffset = {}) const;

    // --- Placement, which the editors change ---
    Property<Vector2> GridPosition;
    Property<TransformationSettings> Transformations;
    // The object's position in the world.
    ReadOnlyProperty<Vector3> Position() const { return _position; }
    ReadOnlyProperty<std::vector<ObjectCell>> Cells() const { return _cells; }
    // Whether tapping this cell counts as tapping this object.
    virtual bool IsInCell(Vector2Int cell) const;
    void RecalculateCells();
    // The object's other settings, such as a door's colour.
    ObjectParameterList Parameters;

    // --- Life cycle ---
    // `ProcessNeighbours` is called again whenever tiles are edited, so it must be repeatable. `LinkToTiles`
    // is called once.
    virtual void ProcessNeighbours(const GetTile& getTile);
    virtual void LinkToTiles(const GetTile& getTile);
    // Tiles that the object supplies. They replace the level's own in the grid.
    virtual std::vector<Held<CTile>> GetTileOverrides() const;
    virtual void StartSimulation() {}
    // Destroys the object on the next frame. Some subclasses do so at once.
    virtual void RemoveFromScene() { DestroyNextFrame(); }
    // Emits when the object is destroyed, and at once to anyone who subscribes later.
    Stream<Unit> OnDestroyAsObservable() const { return _destroyed; }

    void OnDestroyed() override;

protected:
    // Called once, right after creation.
    void Configure(std::shared_ptr<const IdentifiableScriptable> item, const BasicObjectData& data,
                   std::shared_ptr<const PlaceableItem> placeable);
    // The item that the object was made from. The item's class depends on the kind of object.
    const IdentifiableScriptable& UntypedItem() const { return *_item; }

    // Called when a tile that the object stands on or in begins to disappear.
    virtual void OnGroundLost() { DestroyNextFrame(); }
    // Override this to add parameters and to subscribe to them.
    virtual void ConfigureInternal() {}
    virtual Vector3 GridToWorld(Vector2 gridPosition) const;
    // Returns the cells that `Anchors` cover, then the object's own cell if it isn't one of them.
    virtual std::vector<ObjectCell> RecalculateCellsInternal() const;
    // The cells that `Anchors` cover.
    const std::vector<ObjectCell>& LinkedCells() const { return _linkedCells; }

    // Adds a parameter with the text from the record, or with `defaultText` if the record has none.
    template <class Parameter, class... Args>
    Parameter& AddParameter(const std::string& name, const std::string& defaultText, Args&&... args) {
        return Parameters.Add(std::make_unique<Parameter>(name, GetParameterDataValue(name, defaultText),
                                                          std::forward<Args>(args)...));
    }
    // Returns the parameter's text from the record. If there is none, returns `defaultValue` itself, which
    // must therefore outlive the result.
    const std::string& GetParameterDataValue(std::string_view name, const std::string& defaultValue) const;

    SceneObject& ScaleTarget() const { return ScaleRoot ? *ScaleRoot : Object(); }
    SceneObject& RotationTarget() const { return RotationRoot ? *RotationRoot : Object(); }
    // Applies `Transformations` to the scale and rotation targets, now and whenever they change.
    void FollowTransformations();

private:
    void DestroyNextFrame();

    BasicObjectData _data;
    std::shared_ptr<const IdentifiableScriptable> _item;
    std::shared_ptr<const PlaceableItem> _placeable;
    Property<Vector3> _position;
    Property<std::vector<ObjectCell>> _cells;
    std::vector<ObjectCell> _linkedCells;
    ReplaySubject<> _destroyed;
};

// A `ConfigurableSceneObject` that is made from items of one class.
template <class ItemType>
class ConfigurableSceneObjectOf
    : public ComponentOf<ConfigurableSceneObjectOf<ItemType>, ConfigurableSceneObject> {
public:
    void Configure(std::shared_ptr<const ItemType> item, const BasicObjectData& data,
                   std::shared_ptr<const PlaceableItem> placeable) {
        ConfigurableSceneObject::Configure(std::move(item), data, std::move(placeable));
    }
    const ItemType& Item() const { return static_cast<const ItemType&>(this->UntypedItem()); }
};

}  // namespace Quarro
