#pragma once

#include "engine/base/EnumNames.h"
#include "engine/flow/Property.h"
#include "engine/flow/Task.h"
#include "game/Namespaces.h"

namespace Quarro {

NAMED_ENUM(ShutterStateEnum, Hidden = 0, ShowTransition = 1, Shown = 2, HideTransition = 3)

// A `Scene` shutter covers the change to another scene, and outlives the old scene. An `Internal` shutter
// covers a change within a scene.
NAMED_ENUM(ShutterTypeEnum, Scene = 0, Internal = 1)

// Something that covers the whole screen while things behind it change.
class IShutter {
public:
    virtual ~IShutter() = default;

    virtual ReadOnlyProperty<ShutterStateEnum> State() const = 0;
    // Cover and uncover the screen. The tasks finish when that is done, but needn't be awaited. Caution: a
    // second call during the same transition returns a finished task, unless it skips the animation. To wait
    // then, watch `State`.
    virtual Task<> ShowAsync(bool skipAnimation) = 0;
    virtual Task<> HideAsync(bool skipAnimation) = 0;
};

}  // namespace Quarro
