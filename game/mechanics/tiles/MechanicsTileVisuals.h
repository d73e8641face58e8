#pragma once

#include "engine/data/AssetField.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/content/items/TileGraphicsSet.h"
#include "game/content/objects/ConfigurableSceneObject.h"

#include <optional>

namespace Quarro {

class CHealth;

// Makes an object's tile look and burst like the ordinary tiles of its world.
class MechanicsTileVisuals : public ComponentOf<MechanicsTileVisuals> {
public:
    static void Describe(Description<MechanicsTileVisuals>& fields);

    AssetRef<TileGraphicsSet> GraphicsSet;
    // The floor on top of the tile, and the tile itself. Either may be missing.
    Ref<SpriteRenderer> TileFloor;
    Ref<SpriteRenderer> TileBody;

    // The object that the tile belongs to must call both.
    void Configure(Vector2Int cell, const CHealth* health);
    virtual void ProcessNeighbours(Vector2, const ConfigurableSceneObject::GetTile&) {}

private:
    void Explode();

    std::shared_ptr<TileGraphicsSet> _graphicsSet;
    Vector2Int _cell;
};

// Visuals for a half-height tile. Where there is ground below, the tile is drawn a little higher, so that
// the ground's edge shows.
class MechanicsHalfTileVisuals : public ComponentOf<MechanicsHalfTileVisuals, MechanicsTileVisuals> {
public:
    static void Describe(Description<MechanicsHalfTileVisuals>& fields);

    // The part that is raised by `TopSideOffset`. If null, the whole object is.
    Ref<SceneObject> GraphicsBase;
    float TopSideOffset = 0.06f;

    void ProcessNeighbours(Vector2 position, const ConfigurableSceneObject::GetTile& getTile) override;

private:
    // The position of the graphics without `TopSideOffset`, kept because `ProcessNeighbours` is called
    // repeatedly.
    std::optional<Vector3> _basePosition;
};

}  // namespace Quarro
