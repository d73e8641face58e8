#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// What causes the damage. Only one at a time, though the numbers look like flags.
NAMED_ENUM(DamageTypeEnum, None = 0, ImpactWithGround = 1, CrushFromAbove = 2, Explosion = 4,
           SharpObstacle = 8, Bullet = 16, MeleeAttack = 32, CrushFromSide = 64)

}  // namespace Quarro
