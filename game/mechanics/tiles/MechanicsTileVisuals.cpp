/*
 * Dresses a tile in random sprites from a graphics set and plays an explosion in its cell when its
 * health reports death. The half-height variant also shifts its graphics according to the tile
 * below. `Configure` must run first for an explosion to be possible, as it stores the cell and the
 * set and subscribes to the health.
 */
#include "game/mechanics/tiles/MechanicsTileVisuals.h"

#include "engine/base/Random.h"
#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "game/content/tiles/CTile.h"
#include "game/level/effects/SpawnEffect.h"
#include "game/level/effects/TileExplosionEffect.h"
#include "game/level/health/CHealth.h"

namespace Quarro {

REGISTER_COMPONENT(MechanicsTileVisuals);
REGISTER_COMPONENT(MechanicsHalfTileVisuals);

namespace {

void ShowRandomSprite(const Ref<SpriteRenderer>& renderer, const TileGraphicsSet::Sprites& sprites) {
    // A missing renderer or an empty list is fine: the sprite set beforehand stays.
    if (!renderer || sprites.empty()) return;
    const int index = Random::Visual().Range(0, static_cast<int>(sprites.size()));
    renderer->Sprite = sprites[static_cast<std::size_t>(index)];
}

}  // namespace

void MechanicsTileVisuals::Describe(Description<MechanicsTileVisuals>& fields) {
    fields.Add("GraphicsSet", &MechanicsTileVisuals::GraphicsSet)
        .Add("TileFloor", &MechanicsTileVisuals::TileFloor)
        .Add("TileBody", &MechanicsTileVisuals::TileBody);
}

void MechanicsTileVisuals::Configure(Vector2Int cell, const CHealth* health) {
    _cell = cell;
    _graphicsSet = GraphicsSet.TryLoad();
    // Without a set, the sprites stay as they are and nothing is subscribed, so `Explode` can rely
    // on `_graphicsSet`.
    if (!_graphicsSet) return;
    ShowRandomSprite(TileFloor, _graphicsSet->Platforms);
    ShowRandomSprite(TileBody, _graphicsSet->Tiles);
    // Without health, nothing can set off the explosion. With it, the first value of `IsDead` is
    // skipped, so that only a later report of death does.
    if (!health) return;
    (health->IsDead | Skip(1))
        .Subscribe([this](bool isDead) {
            if (isDead) Explode();
        })
        .AddTo(UntilDestroyed);
}

void MechanicsTileVisuals::Explode() {
    if (auto* effect = SpawnEffect<TileExplosionEffect>(_graphicsSet->TileExplosionEffectPool, GetWorld()))
        effect->Play(_cell);
}

void MechanicsHalfTileVisuals::Describe(Description<MechanicsHalfTileVisuals>& fields) {
    fields.Include<MechanicsTileVisuals>()
        .Add("GraphicsBase", &MechanicsHalfTileVisuals::GraphicsBase)
        .Add("TopSideOffset", &MechanicsHalfTileVisuals::TopSideOffset);
}

void MechanicsHalfTileVisuals::ProcessNeighbours(Vector2 position,
                                                 const ConfigurableSceneObject::GetTile& getTile) {
    SceneObject& graphics = GraphicsBase ? *GraphicsBase : Object();
    // Stored on the first call only. Later calls start from it again, so two calls with ground
    // below raise the graphics by 0.06 in total, not 0.12, and they sink back if the ground goes.
    if (!_basePosition) _basePosition = graphics.LocalPosition();
    // The tile is half a cell high, so half a cell below its middle is a quarter below its lower
    // edge.
    const bool hasGroundBelow =
        getTile(position - Vector2(0, 0.5f)).State.Value().Type != TileTypeEnum::Empty;
    graphics.SetLocalPosition(*_basePosition + Vector3(0, hasGroundBelow ? TopSideOffset : 0));
}

}  // namespace Quarro
