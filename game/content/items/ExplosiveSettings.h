#pragma once

#include "engine/animation/Curve.h"
#include "engine/data/Description.h"
#include "game/Namespaces.h"

namespace Quarro {

// How far an explosion reaches, and how hard it pushes. An asset.
struct ExplosiveSettings {
    static void Describe(Description<ExplosiveSettings>& fields);

    // How far from its centre an explosion hurts characters and breaks tiles, in cells.
    float DamageDistance = 1;
    // How fast things are pushed away, by the distance from the explosion's centre to their nearest edge, in
    // cells. The curve's value times the distance between the two centres is the speed in cells per second.
    // Things beyond the curve's end aren't pushed.
    Curve ExternalPushVelocity{{{.Time = 0, .Value = 1}, {.Time = 2, .Value = 0}}};
};

}  // namespace Quarro
