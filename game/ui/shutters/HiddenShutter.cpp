#include "game/ui/shutters/HiddenShutter.h"

#include "engine/base/Log.h"

namespace Quarro {

HiddenShutter& HiddenShutter::Cached() {
    // Never destroyed: properties may refer to it until the very end.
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
