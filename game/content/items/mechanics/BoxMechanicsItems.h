#pragma once

#include "engine/scene/LayerMask.h"
#include "game/content/items/ExplosiveSettings.h"
#include "game/content/items/MechanicsItem.h"

namespace Quarro {

// A box or trampoline that lies in the earth. If the tile below it is removed, it shakes, then drops.
struct StaticBoxMechanicsItem : MechanicsItem {
    static void Describe(Description<StaticBoxMechanicsItem>& fields);

    // Accepted in assets, but has no effect.
    LayerMask FallBlockers = 0;
    // How many seconds the box shakes.
    float FallDelay = 1;
    float Mass = 5;
};

struct StaticDynamiteMechanicsItem : StaticBoxMechanicsItem {
    static void Describe(Description<StaticDynamiteMechanicsItem>& fields);

    std::shared_ptr<const Quarro::ExplosiveSettings> ExplosiveSettings;
};

// A ball that lies in the earth. It drops like a box, then rolls on. The settings are those of
// `StaticBoxMechanicsItem`.
struct BallMechanicsItem : MechanicsItem {
    static void Describe(Description<BallMechanicsItem>& fields);

    LayerMask FallBlockers = 0;
    float FallDelay = 1;
    float Mass = 5;
};

// Something that Pelko can push, such as a cart or a log.
struct MovableBlockMechanicsItem : MechanicsItem {
    static void Describe(Description<MovableBlockMechanicsItem>& fields);

    float Mass = 5;
};

struct MovableDynamiteMechanicsItem : MechanicsItem {
    static void Describe(Description<MovableDynamiteMechanicsItem>& fields);

    float Mass = 5;
    std::shared_ptr<const Quarro::ExplosiveSettings> ExplosiveSettings;
};

}  // namespace Quarro
