/*
 * Registers a tile with the builder under its current cell and, before each fixed step, casts a
 * line above it to find riders. `Construct` must have supplied the builder before
 * `ConfigureInternal`, whose subscriptions use it unchecked. `ProcessNeighbours` sets the ends of
 * the line that `Scan` casts. A dead tile leaves the builder and stops scanning, which splits the
 * conveyor at its cell.
 */
#include "game/mechanics/conveyors/ConveyorTileMechanicsObject.h"

#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/App.h"
#include "game/content/items/mechanics/GroundMechanicsItems.h"
#include "game/level/bodies/CPlatform.h"
#include "game/level/health/CHealth.h"
#include "game/mechanics/conveyors/ConveyorBuilder.h"

#include <array>

namespace Quarro {

REGISTER_COMPONENT(ConveyorTileMechanicsObject);

void ConveyorTileMechanicsObject::Describe(Description<ConveyorTileMechanicsObject>& fields) {
    fields.Include<ConfigurableSceneObject>()
        .Require("Tile", &ConveyorTileMechanicsObject::Tile)
        .Add("View", &ConveyorTileMechanicsObject::View);
}

void ConveyorTileMechanicsObject::ConfigureInternal() {
    _item = &dynamic_cast<const ConveyorTileMechanicsItem&>(Item());
    // The health is created and bound first because the tile's `Configure` takes it.
    Held<CHealth> health = Tile->GetOrCreate<CHealth>();
    health->AddTo(UntilDestroyed);
    Contract().BindHealth(*health);
    Tile->Configure(RoundToVector2Int(GridPosition.Value()), health.Get());
    Held<CPlatform> platform = Tile->GetOrCreate<CPlatform>();
    platform->AddTo(UntilDestroyed);
    platform->Configure(PlatformOptionsEnum::AllowDig, nullptr);
    App::PreFixedScheduler().Subscribe([this] { Scan(); }).AddTo(UntilDestroyed);
    CombineLatest(GridPosition, Contract().IsDead)
        .Subscribe([this](Vector2 position, bool isDead) {
            if (isDead) {
                _builder->RemoveTile(*this);
            } else {
                // `AddTile` replaces the earlier entry, so this handles both the first placement
                // and later moves.
                _builder->AddTile(*this, RoundToVector2Int(position));
            }
        })
        .AddTo(UntilDestroyed);
}

void ConveyorTileMechanicsObject::OnDestroyed() {
    // The builder is null if `Construct` was never called. A tile that died earlier is already
    // gone from the builder, and `RemoveTile` ignores tiles it doesn't know.
    if (_builder) _builder->RemoveTile(*this);
}

void ConveyorTileMechanicsObject::ProcessNeighbours(const GetTile& getTile) {
    MechanicsSceneObject::ProcessNeighbours(getTile);
    getTile(GridPosition.Value()).MakeEmpty();

    constexpr float Inset = 0.1f;
    // The union starts from a real collider, because an empty `Rect` would stretch it to the
    // origin. The tile therefore needs at least one collider.
    Rect bounds = Tile->Colliders.front()->Bounds();
    for (const Ref<Collider>& collider : Tile->Colliders) bounds = bounds.Union(collider->Bounds());
    // If the colliders span X 2 to 3 with their top at 5, the line runs from (2.1, 5.1) to (2.9,
    // 5.1).
    _leftPoint = {bounds.X + Inset, bounds.Max().Y + Inset};
    _rightPoint = {bounds.Max().X - Inset, _leftPoint.Y};
}

void ConveyorTileMechanicsObject::Scan() {
    if (!Contract().Simulating.Value() || Contract().IsDead.Value()) return;
    std::array<PhysicsHit, 10> hits;
    float speed = 0;
    for (const PhysicsHit& hit : GetWorld().System<Physics>().LineCast(
             _leftPoint, _rightPoint, hits, {.Layers = _item->ScanLayerMask, .IncludesTriggers = false})) {
        if (!hit.Collider) continue;
        _builder->Carry(*hit.Collider, *_item, Tile->Contract->Cell());
        // The last hit with a body sets the speed shown. If there is none, it stays 0 and the view
        // stops.
        if (Rigidbody* body = hit.Collider->Body()) speed = body->Velocity().X;
    }
    if (View) View->SetSpeed(speed);
}

}  // namespace Quarro
