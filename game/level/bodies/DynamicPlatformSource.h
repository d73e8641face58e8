#pragma once

#include "engine/base/Vector2.h"
#include "engine/flow/Command.h"
#include "game/app/RContract.h"

namespace Quarro {

// Moving ground, as the bodies that stand on it see it.
class IDynamicPlatformSource {
public:
    virtual ~IDynamicPlatformSource() = default;

    // A running rider executes this with the sideways force that he exerts on the ground.
    Command<float> BackPressure;
    Property<Vector2> Velocity;
    // Whether the ground moves slowly enough for a rider to dig.
    Property<bool> CanDigFrom;
};

// Moving ground that is part of an object in the level.
class CDynamicPlatformSource : public RContract<CDynamicPlatformSource>, public IDynamicPlatformSource {};

// Moving ground without an object: code can apply this to a body, to carry that body along at `Velocity`.
class PlaceholderDynamicPlatformSource : public IDynamicPlatformSource {
public:
    // Returns the placeholder for bodies that aren't on moving ground. Its velocity is always 0.
    static IDynamicPlatformSource& Empty() {
        static PlaceholderDynamicPlatformSource empty;
        return empty;
    }
};

}  // namespace Quarro
