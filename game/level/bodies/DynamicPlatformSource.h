#pragma once

#include "engine/base/Vector2.h"
#include "engine/flow/Command.h"
#include "game/app/RContract.h"

namespace Quarro {

// Ground that moves, as seen by who stands on it.
class IDynamicPlatformSource {
public:
    virtual ~IDynamicPlatformSource() = default;

    // How hard he pushes off from it, backwards.
    Command<float> BackPressure;
    Property<Vector2> Velocity;
    // Whether it stands still enough to dig.
    Property<bool> CanDigFrom;
};

// The platform that something in the level is.
class CDynamicPlatformSource : public RContract<CDynamicPlatformSource>, public IDynamicPlatformSource {};

// One that is nobody's. Its `Velocity` carries whoever it is applied to.
class PlaceholderDynamicPlatformSource : public IDynamicPlatformSource {
public:
    // Where one stands who is on none.
    static IDynamicPlatformSource& Empty() {
        static PlaceholderDynamicPlatformSource empty;
        return empty;
    }
};

}  // namespace Quarro
