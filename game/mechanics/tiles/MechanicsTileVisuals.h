#pragma once

#include "engine/data/AssetField.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/content/items/TileGraphicsSet.h"
#include "game/content/objects/ConfigurableSceneObject.h"

#include <optional>

namespace Quarro {

class CHealth;

// Lets a mechanic's tile look like those of its world, and burst like them.
class MechanicsTileVisuals : public ComponentOf<MechanicsTileVisuals> {
public:
    static void Describe(Description<MechanicsTileVisuals>& fields);

    AssetRef<TileGraphicsSet> GraphicsSet;
    // What one stands on, and the tile below it. Either may be missing.
    Ref<SpriteRenderer> TileFloor;
    Ref<SpriteRenderer> TileBody;

    // Both are called by its mechanic.
    void Configure(Vector2Int cell, const CHealth* health);
    virtual void ProcessNeighbours(Vector2, const ConfigurableSceneObject::GetTile&) {}

private:
    void Explode();

    std::shared_ptr<TileGraphicsSet> _set;
    Vector2Int _cell;
};

// A tile of half the height. It lies a little higher where there is ground below, whose edge it would cover.
class MechanicsHalfTileVisuals : public ComponentOf<MechanicsHalfTileVisuals, MechanicsTileVisuals> {
public:
    static void Describe(Description<MechanicsHalfTileVisuals>& fields);

    // Its own object if there is none.
    Ref<SceneObject> GraphicsBase;
    float TopSideOffset = 0.06f;

    void ProcessNeighbours(Vector2 position, const ConfigurableSceneObject::GetTile& getTile) override;

private:
    // Where it is without that. The editors ask more than once.
    std::optional<Vector3> _rest;
};

}  // namespace Quarro
