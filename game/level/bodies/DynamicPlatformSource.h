#pragma once

#include "engine/base/Vector2.h"
#include "engine/flow/Command.h"
#include "game/app/RContract.h"

namespace Quarro {

// Moving ground, as the bodies that stand on it see it.
class IDynamicPlatformSource {
public:
    virtual ~IDynamicPlatformSource() = default;

    // A rider executes this with the force that pushes the ground back as he runs.
    Command<float> BackPressure;
    Property<Vector2> Velocity;
    // Whether the ground moves slowly enough to dig in.
    Property<bool> CanDigFrom;
};

// Moving ground that is part of an object in the level.
class CDynamicPlatformSource : public RContract<CDynamicPlatformSource>, public IDynamicPlatformSource {};

// Moving ground that isn't an object: code applies it to a body to carry it along at `Velocity`.
class PlaceholderDynamicPlatformSource : public IDynamicPlatformSource {
public:
    // Returns the ground of all bodies that aren't on moving ground. It stands still.
    static IDynamicPlatformSource& Empty() {
        static PlaceholderDynamicPlatformSource empty;
        return empty;
    }
};

}  // namespace Quarro
