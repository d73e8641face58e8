/*
 * Moves riders along belts in two phases of each fixed step. First the tiles call `Carry`, which
 * finds or creates a motor for the rider and notes the belt under it. Then `Tick` runs the motors
 * that have a belt, switches off the others and clears the notes. The list of tiles decides which
 * cells belong together, and with that both whether a rider keeps its motor and which tiles show
 * an end.
 */
#include "game/mechanics/conveyors/ConveyorBuilder.h"

#include "engine/physics/Collider.h"
#include "game/app/App.h"
#include "game/mechanics/conveyors/ConveyorTileMechanicsObject.h"

#include <algorithm>

namespace Quarro {

ConveyorBuilder::ConveyorBuilder() {
    // Tiles scan on `PreFixedScheduler`, so their `Carry` calls for a step are done before this
    // runs.
    App::FixedScheduler().Subscribe([this] { Tick(); }).AddTo(_disposables);
}

void ConveyorBuilder::AddTile(ConveyorTileMechanicsObject& tile, Vector2Int cell) {
    // Removing the tile first turns a repeated call into a move: there is no duplicate entry, and
    // the neighbours of the old cell update their ends.
    RemoveTile(tile);
    _tiles.push_back({tile, cell});
    UpdateEndsNear(cell);
}

void ConveyorBuilder::RemoveTile(const ConveyorTileMechanicsObject& tile) {
    auto found = std::ranges::find(_tiles, &tile, [](const Tile& each) { return each.Object.Get(); });
    if (found == _tiles.end()) return;
    // Copied because erasing the entry invalidates `found`.
    const Vector2Int cell = found->Cell;
    _tiles.erase(found);
    UpdateEndsNear(cell);
}

bool ConveyorBuilder::HasTile(Vector2Int cell) const {
    return std::ranges::any_of(_tiles, [cell](const Tile& tile) { return tile.Cell == cell && tile.Object; });
}

bool ConveyorBuilder::AreOnDifferentConveyors(Vector2Int a, Vector2Int b) const {
    if (a.Y != b.Y) return true;
    const auto [left, right] = std::minmax(a.X, b.X);
    // Going from X 3 to X 5 needs a tile at 4. For equal or adjacent cells the loop doesn't run,
    // and they count as one conveyor.
    for (int x = left + 1; x < right; ++x) {
        if (!HasTile({x, a.Y})) return true;
    }
    return false;
}

void ConveyorBuilder::UpdateEndsNear(Vector2Int cell) const {
    for (const Tile& tile : _tiles) {
        if (!tile.Object || !tile.Object->View || tile.Cell.Y != cell.Y || std::abs(tile.Cell.X - cell.X) > 1)
            continue;
        tile.Object->View->ShowEnds(!HasTile(tile.Cell - Vector2Int(1, 0)),
                                    !HasTile(tile.Cell + Vector2Int(1, 0)));
    }
}

template <class Contract, class MakeMotor>
void ConveyorBuilder::CarryRider(Contract& rider, const ConveyorTileMechanicsItem& belt, Vector2Int cell,
                                 MakeMotor makeMotor) {
    // Riders are compared by the address of their `Link` base, which lets characters and push
    // receivers share one list.
    auto state = std::ranges::find(_riders, static_cast<Link*>(&rider),
                                   [](const RiderState& each) { return each.Rider.Get(); });
    if (state == _riders.end()) {
        std::unique_ptr<IConveyorMotor> motor = makeMotor();
        // Nothing is stored without a motor, so the next `Carry` tries again.
        if (!motor) return;
        state = _riders.insert(state, {Held<Link>(&rider), std::move(motor)});
    } else if (AreOnDifferentConveyors(cell, state->Cell)) {
        // A different conveyor needs a new motor. Destroy the old one first: its destructor undoes its
        // changes to the rider.
        state->Motor.reset();
        state->Motor = makeMotor();
        if (!state->Motor) {
            _riders.erase(state);
            return;
        }
    }
    state->Cell = cell;
    // `Tick` clears the belt, so it is null at the rider's first `Carry` of a step. If several
    // tiles carry the rider in one step, the belt and cell of the last one are kept.
    if (!std::exchange(state->Belt, &belt)) state->Motor->SetActive(true);
}

void ConveyorBuilder::Carry(Collider& collider, const ConveyorTileMechanicsItem& belt, Vector2Int cell) {
    if (auto* character = CCharacter::TryGet(collider)) {
        // A character stops here even if the belt ignores characters. It is not tried as a push
        // receiver instead.
        if (!belt.AffectsCharacters) return;
        CarryRider(*character, belt, cell, [&]() -> std::unique_ptr<IConveyorMotor> {
            auto* rider = CDynamicPlatformTarget::TryGet(collider);
            return rider ? std::make_unique<CharacterConveyorMotor>(*character, *rider) : nullptr;
        });
    } else if (auto* receiver = CPushReceiver::TryGet(collider); receiver && belt.AffectsMechanics) {
        CarryRider(*receiver, belt, cell, [&]() -> std::unique_ptr<IConveyorMotor> {
            Rigidbody* body = collider.Body();
            return body ? std::make_unique<MechanicsConveyorMotor>(*receiver, *body) : nullptr;
        });
    }
}

void ConveyorBuilder::Tick() {
    // Drop riders that no longer exist.
    std::erase_if(_riders, [](const RiderState& each) { return each.Rider->IsCut(); });
    for (RiderState& each : _riders) {
        const ConveyorTileMechanicsItem* belt = std::exchange(each.Belt, nullptr);
        if (belt) {
            each.Motor->Tick(*belt, Clocks::Current().Delta());
        } else {
            // The motor is kept, so a rider that hops and lands on the same conveyor goes on with
            // the same one.
            each.Motor->SetActive(false);
        }
    }
}

}  // namespace Quarro
