/*
 * Registers an object as a tile through a shared `CTile` and keeps that contract in step with the
 * object's health. Destroying the tile only kills the health; the resulting `IsDead` change then
 * marks the tile as dug and, after a delay, hides it, so both causes of death take the same path.
 */
#include "game/mechanics/tiles/MechanicsTile.h"

#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "game/level/bodies/CPlatform.h"
#include "game/level/health/CHealth.h"

#include <cmath>

namespace Quarro {

REGISTER_COMPONENT(MechanicsTile);

void MechanicsTile::Describe(Description<MechanicsTile>& fields) {
    fields.Add("TileType", &MechanicsTile::Type)
        .Add("GraphicsBase", &MechanicsTile::GraphicsBase)
        .Add("DestructionDelay", &MechanicsTile::DestructionDelay)
        .Add("Body", &MechanicsTile::Body)
        .Require("Colliders", &MechanicsTile::Colliders);
}

void MechanicsTile::Configure(Vector2Int cell, CHealth* health) {
    Contract = GetOrCreate<CTile>();
    Contract->AddTo(UntilDestroyed);
    if (!Colliders.empty()) Contract->Collider = Colliders.front();
    Contract->Setup.Next({.Type = Type, .TopTile = Held<CTile>(&CTile::Empty()), .Cell = cell});
    Contract->State.Set({TileStageEnum::Normal, Type, cell});
    // Comes last, because the death handler derives the dug state from the one set above.
    if (health) BindHealth(*health);
}

void MechanicsTile::MakePlatformIfInUpperHalf(Vector2 position) {
    // A whole number here means that the middle is a quarter above a whole Y: 2.25 gives 3 and
    // passes, while 1.75 gives 2.5 and doesn't. Quarters are exact in binary floating point, so
    // the comparison needs no tolerance.
    const float cellAboveY = position.Y + 0.75f;
    if (cellAboveY != std::floor(cellAboveY)) return;
    Held<CPlatform> platform = GetOrCreate<CPlatform>();
    platform->AddTo(UntilDestroyed);
    platform->Configure(PlatformOptionsEnum::StaticGroundFeatureSet, Body);
}

void MechanicsTile::BindHealth(CHealth& health) {
    Contract->Destroy.Subscribe([&health] { health.KillImmediate.Execute(); }).AddTo(UntilDestroyed);
    health.IsDead
        .Subscribe([this](bool isDead) {
            if (!isDead) return Show(true);
            // The contract changes at once, while the graphics and colliders remain for
            // `DestructionDelay` seconds.
            Contract->State.Set(Contract->State.Value().WithStage(TileStageEnum::Digged));
            Timer(DestructionDelay).Subscribe([this] { Show(false); }).AddTo(UntilDestroyed);
        })
        .AddTo(UntilDestroyed);
}

void MechanicsTile::Show(bool isPresent) {
    if (GraphicsBase) GraphicsBase->SetActive(isPresent);
    for (const Ref<Collider>& collider : Colliders) {
        if (collider) collider->SetEnabled(isPresent);
    }
}

}  // namespace Quarro
