#pragma once

#include "engine/base/Vector2.h"
#include "engine/flow/Command.h"
#include "game/app/RContract.h"

namespace Quarro {

// Moving ground, as seen by whoever stands on it.
class IDynamicPlatformSource {
public:
    virtual ~IDynamicPlatformSource() = default;

    // A rider executes this with the force that pushes the ground back as he runs.
    Command<float> BackPressure;
    Property<Vector2> Velocity;
    // Whether it moves slowly enough to dig from.
    Property<bool> CanDigFrom;
};

// The moving ground that an object in the level provides.
class CDynamicPlatformSource : public RContract<CDynamicPlatformSource>, public IDynamicPlatformSource {};

// Moving ground without an object. Its `Velocity` carries whatever it is applied to.
class PlaceholderDynamicPlatformSource : public IDynamicPlatformSource {
public:
    // For bodies that aren't on moving ground.
    static IDynamicPlatformSource& Empty() {
        static PlaceholderDynamicPlatformSource empty;
        return empty;
    }
};

}  // namespace Quarro
