#pragma once

#include "engine/animation/Curve.h"
#include "engine/data/Description.h"
#include "game/Namespaces.h"

namespace Quarro {

// How far an explosion reaches. An asset.
struct ExplosiveSettings {
    static void Describe(Description<ExplosiveSettings>& fields);

    // Anyone closer than this is hurt.
    float DamageDistance = 1;
    // How fast things are pushed away, by their distance: a factor of the distance to their centre. Nothing
    // beyond the curve's end is pushed.
    Curve ExternalPushVelocity{{{.Time = 0, .Value = 1}, {.Time = 2, .Value = 0}}};
};

}  // namespace Quarro
