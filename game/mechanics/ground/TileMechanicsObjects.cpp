/*
 * Sets up a special tile around one shared health component: the object's contract, the tile and
 * its visuals all get the same one, so killing it concerns them all. Full tiles also become
 * platforms and override the tile of their cell, while half-height ones leave the choice of a
 * platform to the tile. The breakable kind looks for something above it in fixed steps, and on the
 * first hit starts a task that kills that health after a delay.
 */
#include "game/mechanics/ground/TileMechanicsObjects.h"

#include "engine/flow/Clocks.h"
#include "engine/scene/RegisterComponent.h"
#include "game/content/items/mechanics/GroundMechanicsItems.h"
#include "game/level/bodies/CPlatform.h"

#include <algorithm>
#include <array>

namespace Quarro {

REGISTER_COMPONENT(TileMechanicsObject);
REGISTER_COMPONENT(BreakableTileMechanicsObject);

void TileMechanicsObject::Describe(Description<TileMechanicsObject>& fields) {
    fields.Include<ConfigurableSceneObject>()
        .Require("Tile", &TileMechanicsObject::Tile)
        .Add("Visuals", &TileMechanicsObject::Visuals)
        .Add("FillsCell", &TileMechanicsObject::FillsCell)
        .Add("IsSlippery", &TileMechanicsObject::IsSlippery)
        .Add("HoldsHeavyObjects", &TileMechanicsObject::HoldsHeavyObjects);
}

void TileMechanicsObject::ConfigureInternal() {
    FollowTransformations();
    _health = Tile->GetOrCreate<CHealth>();
    _health->AddTo(UntilDestroyed);
    Contract().BindHealth(*_health);
    const Vector2Int cell = RoundToVector2Int(GridPosition.Value());
    Tile->Configure(cell, _health.Get());
    if (Visuals) Visuals->Configure(cell, _health.Get());
    // A half-height tile ends here, so IsSlippery and HoldsHeavyObjects have no effect on it.
    if (!FillsCell) return Tile->MakePlatformIfInUpperHalf(Position().Value().XY());
    Held<CPlatform> platform = Tile->GetOrCreate<CPlatform>();
    platform->AddTo(UntilDestroyed);
    PlatformOptionsEnum options = PlatformOptionsEnum::AllowDig;
    if (IsSlippery) options = options | PlatformOptionsEnum::SlipperyFloor;
    if (HoldsHeavyObjects) options = options | PlatformOptionsEnum::AllowHeavyObjectFix;
    platform->Configure(options, HoldsHeavyObjects ? Tile->Body : nullptr);
}

void TileMechanicsObject::ProcessNeighbours(const GetTile& getTile) {
    MechanicsSceneObject::ProcessNeighbours(getTile);
    getTile(GridPosition.Value()).MakeEmpty();
    // Runs after the object's own cell is emptied, so that the visuals see the neighbourhood with
    // that change already made.
    if (Visuals) Visuals->ProcessNeighbours(GridPosition.Value(), getTile);
}

std::vector<Held<CTile>> TileMechanicsObject::GetTileOverrides() const {
    if (!FillsCell) return {};
    return {Tile->Contract};
}

void BreakableTileMechanicsObject::Describe(Description<BreakableTileMechanicsObject>& fields) {
    using Self = BreakableTileMechanicsObject;
    fields.Include<TileMechanicsObject>()
        .Add("DetectionHeight", &Self::DetectionHeight)
        .Add("BreakEffect", &Self::BreakEffect)
        .Add("AudioDirector", &Self::AudioDirector);
}

bool BreakableTileMechanicsObject::IsSteppedOn() const {
    // The line is one cell wide and level, whatever the tile's rotation. With the default height,
    // a tile at (3, 2) scans from (2.5, 2.7) to (3.5, 2.7).
    const Vector2 topLeft = Object().Position().XY() + Vector2(-0.5f, 0.5f + DetectionHeight);
    const auto& item = dynamic_cast<const BreakableTileMechanicsItem&>(Item());
    std::array<PhysicsHit, 10> hits;
    return !GetWorld()
                .System<Physics>()
                .LineCast(topLeft, topLeft + Vector2(1, 0), hits,
                          {.Layers = item.ScannerMask, .IncludesTriggers = false})
                .empty();
}

void BreakableTileMechanicsObject::OnFixedStep() {
    if (!_isScanning || !Contract().Simulating.Value() || !IsSteppedOn()) return;
    // Nothing sets this back, so the tile breaks even if whatever set it off has left, and a
    // second step can't start another countdown.
    _isScanning = false;
    UntilDestroyed.Run(BreakAfterDelay(dynamic_cast<const BreakableTileMechanicsItem&>(Item()).BreakDelay),
                       "breaking a tile");
}

Task<> BreakableTileMechanicsObject::BreakAfterDelay(float seconds) {
    if (AudioDirector) AudioDirector->Model().Event.Next(AudioEventEnum::Destroyed);
    if (BreakEffect) BreakEffect->PlayBreakEffect(seconds);
    co_await Delay(seconds);
    Health().KillImmediate.Execute();
}

}  // namespace Quarro
