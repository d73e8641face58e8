#pragma once

#include "engine/animation/Curve.h"
#include "engine/data/Description.h"
#include "game/Namespaces.h"

namespace Quarro {

// How far an explosion reaches, and how hard it pushes. An asset.
struct ExplosiveSettings {
    static void Describe(Description<ExplosiveSettings>& fields);

    // How far from its centre an explosion causes damage, in cells. Tiles only break straight above,
    // below, left and right of the centre.
    float DamageDistance = 1;
    // How hard an explosion pushes objects, depending on their distance. The curve's `Time` is the distance
    // in cells from the explosion's centre to the object's nearest edge. The speed of the push, in cells per
    // second, is the curve's `Value` times the distance between the two centres. Beyond the curve's end,
    // nothing is pushed.
    Curve ExternalPushVelocity{{{.Time = 0, .Value = 1}, {.Time = 2, .Value = 0}}};
};

}  // namespace Quarro
