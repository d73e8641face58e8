#pragma once

#include "engine/animation/Curve.h"
#include "engine/data/Description.h"
#include "game/Namespaces.h"

namespace Quarro {

// How far an explosion reaches. An asset.
struct ExplosiveSettings {
    static void Describe(Description<ExplosiveSettings>& fields);

    // How far from its centre it hurts characters and breaks tiles, in cells.
    float DamageDistance = 1;
    // Things are pushed away at this factor times the distance to their centre. The factor depends on how far
    // away their nearest edge is. Nothing beyond the curve's end is pushed.
    Curve ExternalPushVelocity{{{.Time = 0, .Value = 1}, {.Time = 2, .Value = 0}}};
};

}  // namespace Quarro
