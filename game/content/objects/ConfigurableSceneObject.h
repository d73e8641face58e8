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

// Base of everything that is placed in levels and on world maps, and all that builders and editors need to
// know about it. Created from a record, and can be written back to one.
//
// Life cycle: its template is copied and `Configure` called. Once all objects of the level exist, each is
// given access to the tiles: `ProcessNeighbours`, `LinkToTiles`. `StartSimulation` sets it going.
class ConfigurableSceneObject : public ComponentOf<ConfigurableSceneObject> {
public:
    // Returns a cell's tile, which may be one that an object supplies, or a border tile outside the level.
    using GetTile = std::function<CTile&(Vector2 gridPosition)>;
    static void Describe(Description<ConfigurableSceneObject>& fields);

    // The parts of its view that are scaled and rotated. If null, the whole object.
    Ref<SceneObject> ScaleRoot;
    Ref<SceneObject> RotationRoot;
    // The outlines of the ground that it stands on or in. If a tile that they cover is removed, `LoseGround`
    // is called.
    std::vector<Shape> Anchors;

    // --- What it is ---
    // Its own id, by which saved games refer to it.
    const std::string& ObjectId() const { return _data.Id; }
    const BasicObjectData& Data() const { return _data; }
    // The item whose template and features apply.
    const PlaceableItem& Placeable() const { return *_placeable; }
    int SkinCount() const;
    // Its name in the editors: a translation key, or plain text.
    virtual std::string ToEditorString() const { return Placeable().TranslationKey; }
    // A record of its current state. Levels that grow at their lower left move their objects by the offset.
    BasicObjectData Dump(Vector2Int bottomLeftOffset = {}) const;

    // --- How it is placed; the editors change it ---
    Property<Vector2> GridPosition;
    Property<TransformationSettings> Transformations;
    // In the world.
    ReadOnlyProperty<Vector3> Position() const { return _position; }
    ReadOnlyProperty<std::vector<ObjectCell>> Cells() const { return _cells; }
    // Whether touching this cell means touching this object.
    virtual bool IsInCell(Vector2Int cell) const;
    void RecalculateCells();
    // Everything else that can be set on it.
    ObjectParameterList Parameters;

    // --- Its life cycle ---
    virtual void ProcessNeighbours(const GetTile& getTile);
    virtual void LinkToTiles(const GetTile& getTile);
    // Its own tiles, which replace the level's in the grid.
    virtual std::vector<Held<CTile>> GetTileOverrides() const;
    virtual void StartSimulation() {}
    // On the next frame.
    virtual void RemoveFromScene() { DestroyNextFrame(); }
    // Emits once, even to later subscribers.
    Stream<Unit> OnDestroyAsObservable() const { return _destroyed; }

    void OnDestroyed() override;

protected:
    // Called once, right after creation.
    void Configure(std::shared_ptr<const IdentifiableScriptable> item, const BasicObjectData& data,
                   std::shared_ptr<const PlaceableItem> placeable);
    // The item that it was made from. Its class depends on the kind of object.
    const IdentifiableScriptable& AnyItem() const { return *_item; }

    // Called when a tile that it stands on or in begins to disappear.
    virtual void LoseGround() { DestroyNextFrame(); }
    // Each kind adds its parameters here and subscribes to them.
    virtual void ConfigureInternal() {}
    virtual Vector3 GridToWorld(Vector2 gridPosition) const;
    // The cells of its outlines, then its own.
    virtual std::vector<ObjectCell> RecalculateCellsInternal() const;
    // The cells that `Anchors` cover.
    const std::vector<ObjectCell>& LinkedCells() const { return _linkedCells; }

    // Adds a parameter with the text from the record, or with `text` if the record has none.
    template <class Parameter, class... Args>
    Parameter& AddParameter(const std::string& name, const std::string& text, Args&&... args) {
        return Parameters.Add(std::make_unique<Parameter>(name, GetParameterDataValue(name, text),
                                                          std::forward<Args>(args)...));
    }
    const std::string& GetParameterDataValue(std::string_view name, const std::string& otherwise) const;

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

// The same, for objects that are made from items of one class.
template <class ItemType>
class ConfigurableSceneObjectOf
    : public ComponentOf<ConfigurableSceneObjectOf<ItemType>, ConfigurableSceneObject> {
public:
    void Configure(std::shared_ptr<const ItemType> item, const BasicObjectData& data,
                   std::shared_ptr<const PlaceableItem> placeable) {
        ConfigurableSceneObject::Configure(std::move(item), data, std::move(placeable));
    }
    const ItemType& Item() const { return static_cast<const ItemType&>(this->AnyItem()); }
};

}  // namespace Quarro
