/*
 * Moves the effect to a cell and returns it to its pool after a fixed time, without checking
 * whether particles are left.
 */
#include "game/level/effects/TileExplosionEffect.h"

#include "engine/flow/Clocks.h"
#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(TileExplosionEffect);

void TileExplosionEffect::Describe(Description<TileExplosionEffect>& fields) {
    fields.Add("Duration", &TileExplosionEffect::Duration);
}

void TileExplosionEffect::Play(Vector2Int cell) {
    Object().SetPosition(Vector3(static_cast<Vector2>(cell)));
    // Ends the wait of an earlier `Play`, so that only the new one counts.
    _returnTask.Clear();
    _returnTask.Run(ReturnToPoolLater(), "a tile that bursts");
}

Task<> TileExplosionEffect::ReturnToPoolLater() {
    co_await Delay(Duration);
    ReturnToPool();
}

}  // namespace Quarro
