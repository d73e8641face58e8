/*
 * Copies a health contract's death flag into `IsDead` until this contract is disposed.
 */
#include "game/mechanics/CMechanics.h"

#include "game/level/health/CHealth.h"

namespace Quarro {

void CMechanics::BindHealth(const CHealth& health) {
    health.IsDead.Subscribe([this](bool isDead) { IsDead.Set(isDead); }).AddTo(UntilDisposed);
}

}  // namespace Quarro
