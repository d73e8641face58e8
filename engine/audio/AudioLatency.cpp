/*
 * Asks OpenAL Soft for the output delay of the current context's device; without a context, the
 * answer is 0.
 */
#include "engine/audio/AudioLatency.h"

#define AL_ALEXT_PROTOTYPES
#include <AL/alc.h>
#include <AL/alext.h>

namespace Engine {

double AudioLatencySeconds() {
    ALCcontext* context = alcGetCurrentContext();
    if (!context) return 0;
    ALCint64SOFT nanoseconds = 0;
    alcGetInteger64vSOFT(alcGetContextsDevice(context), ALC_DEVICE_LATENCY_SOFT, 1, &nanoseconds);
    return static_cast<double>(nanoseconds) / 1e9;
}

}  // namespace Engine
