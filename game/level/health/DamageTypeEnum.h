#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// What causes the damage. Although the values look like flags, there is only one cause at a time.
NAMED_ENUM(DamageTypeEnum, None = 0, ImpactWithGround = 1, CrushFromAbove = 2, Explosion = 4,
           SharpObstacle = 8, Bullet = 16, MeleeAttack = 32, CrushFromSide = 64)

}  // namespace Quarro
