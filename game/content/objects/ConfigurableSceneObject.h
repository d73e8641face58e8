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
// know of it. Made from a record, and written back into one.
//
// Life: its template is copied and `Configure` called. When all objects of the level are there, each gets to
// know the tiles: `ProcessNeighbours`, `LinkToTiles`. `StartSimulation` lets it go.
class ConfigurableSceneObject : public ComponentOf<ConfigurableSceneObject> {
public:
    // The tile of a cell, whoever supplies it; one of the border outside the level.
    using GetTile = std::function<CTile&(Vector2 gridPosition)>;
    static void Describe(Description<ConfigurableSceneObject>& fields);

    // What of its view is scaled and turned, if not all of it.
    Ref<SceneObject> ScaleRoot;
    Ref<SceneObject> RotationRoot;
    // The outlines of the ground that it stands on or in. It goes with any tile below them.
    std::vector<Shape> Anchors;

    // --- What it is ---
    // Its own id, by which saved games know it.
    const std::string& ObjectId() const { return _data.Id; }
    const BasicObjectData& Data() const { return _data; }
    // Whose template and features apply.
    const PlaceableItem& Placeable() const { return *_placeable; }
    int SkinCount() const;
    // What the editors call it.
    virtual std::string ToEditorString() const { return Placeable().TranslationKey; }
    // As it is now. A level that grows at its lower left moves what is in it.
    BasicObjectData Dump(Vector2Int bottomLeftOffset = {}) const;

    // --- How it stands; the editors change it ---
    Property<Vector2> GridPosition;
    Property<TransformationSettings> Transformations;
    // In the world.
    ReadOnlyProperty<Vector3> Position() const { return _position; }
    ReadOnlyProperty<std::vector<ObjectCell>> Cells() const { return _cells; }
    // Whether a finger that touches the cell means this object.
    virtual bool IsInCell(Vector2Int cell) const;
    void RecalculateCells();
    // What else can be set on it.
    ObjectParameterList Parameters;

    // --- Its life ---
    virtual void ProcessNeighbours(const GetTile& getTile);
    virtual void LinkToTiles(const GetTile& getTile);
    // Its own tiles, which stand in the grid in place of the level's.
    virtual std::vector<Held<CTile>> GetTileOverrides() const;
    virtual void StartSimulation() {}
    // On the next frame.
    virtual void RemoveFromScene() { DestroyNextFrame(); }
    // Tells once, also to who asks later.
    Stream<Unit> OnDestroyAsObservable() const { return _destroyed; }

    void OnDestroyed() override;

protected:
    // Once, right after it was made.
    void Configure(std::shared_ptr<const IdentifiableScriptable> item, const BasicObjectData& data,
                   std::shared_ptr<const PlaceableItem> placeable);
    const IdentifiableScriptable& AnyItem() const { return *_item; }

    // A tile that it stands on or in is gone.
    virtual void LoseGround() { DestroyNextFrame(); }
    // Where a kind adds its parameters and begins to watch them.
    virtual void ConfigureInternal() {}
    virtual Vector3 GridToWorld(Vector2 gridPosition) const;
    // Those of the outlines, then its own.
    virtual std::vector<ObjectCell> RecalculateCellsInternal() const;
    const std::vector<ObjectCell>& LinkedCells() const { return _linkedCells; }

    // Adds a parameter with the text of the record, or with this one where it says nothing.
    template <class Parameter, class... Args>
    Parameter& AddParameter(const std::string& name, const std::string& text, Args&&... args) {
        return Parameters.Add(std::make_unique<Parameter>(name, GetParameterDataValue(name, text),
                                                          std::forward<Args>(args)...));
    }
    const std::string& GetParameterDataValue(std::string_view name, const std::string& otherwise) const;

    SceneObject& ScaleTarget() const { return ScaleRoot ? *ScaleRoot : Object(); }
    SceneObject& RotationTarget() const { return RotationRoot ? *RotationRoot : Object(); }
    // Scales, mirrors and turns these two from now on.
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

// The same for objects that are made from items of one class.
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
