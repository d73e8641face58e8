#include "game/ui/shutters/HiddenShutter.h"

#include "engine/base/Log.h"

namespace Quarro {

HiddenShutter& HiddenShutter::Cached() {
    // Leaked on purpose: properties may still refer to it during static destruction.
    static HiddenShutter& cached = *new HiddenShutter;
    return cached;
}

Task<> HiddenShutter::ShowAsync(bool) {
    Log::Error("Dummy shutter is used");
    return {};
}

Task<> HiddenShutter::HideAsync(bool) {
    Log::Error("Dummy shutter is used");
    return {};
}

}  // namespace Quarro
