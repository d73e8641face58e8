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
    // How fast things are pushed away, in cells per second for each cell between the explosion's centre and
    // theirs. The curve's time stands for the distance to their nearest edge: things beyond its end aren't
    // pushed.
    Curve ExternalPushVelocity{{{.Time = 0, .Value = 1}, {.Time = 2, .Value = 0}}};
};

}  // namespace Quarro
