#pragma once

#include "engine/animation/Curve.h"
#include "engine/data/Description.h"
#include "game/Namespaces.h"

namespace Quarro {

// How far an explosion reaches, and how hard it pushes. An asset.
struct ExplosiveSettings {
    static void Describe(Description<ExplosiveSettings>& fields);

    // How far from its centre an explosion causes damage, in cells. Of the ground, it breaks only tiles
    // straight above, below, left and right of the centre.
    float DamageDistance = 1;
    // How hard things are pushed away, by the distance from the explosion's centre to their nearest edge, in
    // cells. Their speed, in cells per second, is this value times the distance to their own centre. Things
    // beyond the curve's end aren't pushed.
    Curve ExternalPushVelocity{{{.Time = 0, .Value = 1}, {.Time = 2, .Value = 0}}};
};

}  // namespace Quarro
