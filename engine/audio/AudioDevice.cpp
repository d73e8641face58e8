#include "engine/audio/AudioDevice.h"

#include "engine/base/Log.h"

#include <cstdlib>
#include <stdexcept>

#define AL_ALEXT_PROTOTYPES
#include <AL/alc.h>
#include <AL/alext.h>
#include <AL/efx.h>
#ifdef __linux__
#include <dlfcn.h>
#endif

namespace Engine {

static void IgnoreMessage(const char*, int, const char*, int, const char*, ...) {}

// On a machine that has the ALSA library but no sound, the library prints a page of complaints.
static void SilenceAlsa() {
#if defined(__linux__) && !defined(__ANDROID__)
    static void* library = dlopen("libasound.so.2", RTLD_NOW);
    if (!library) return;
    using Handler = void (*)(const char*, int, const char*, int, const char*, ...);
    auto setHandler = reinterpret_cast<int (*)(Handler)>(dlsym(library, "snd_lib_error_set_handler"));
    if (setHandler) setHandler(IgnoreMessage);
#endif
}

AudioDevice::AudioDevice(int renderRate) {
#ifndef _WIN32
    // We report errors ourselves. OpenAL reads this variable once, when it is first used.
    setenv("ALSOFT_LOGLEVEL", "0", 0);
    // Rendering needs no device, so OpenAL shouldn't look for one. The search can hang if an earlier game
    // was killed during its own search: the sound system may still be locked.
    if (renderRate > 0) setenv("ALSOFT_DRIVERS", "null", 0);
#endif
    if (renderRate > 0) {
        OpenInMemory(renderRate);
        return;
    }
    SilenceAlsa();
    _device = alcOpenDevice(nullptr);
    // No HRTF: headphones get the same stereo mix as speakers. The limiter turns down a mix that is too loud
    // instead of clipping it. We use no effects, and their sends would take a megabyte.
    const ALCint attributes[] = {
        ALC_HRTF_SOFT, ALC_FALSE, ALC_OUTPUT_LIMITER_SOFT, ALC_TRUE, ALC_MAX_AUXILIARY_SENDS, 0, 0};
    if (_device) _context = alcCreateContext(_device, attributes);
    if (_context) {
        alcMakeContextCurrent(_context);
        return;
    }
    if (_device) alcCloseDevice(_device);
    Log::Warning("This machine has no sound device: the game is silent");
    OpenInMemory(8000);
}

void AudioDevice::OpenInMemory(int rate) {
    _renderRate = rate;
    _device = alcLoopbackOpenDeviceSOFT(nullptr);
    const ALCint attributes[] = {ALC_FORMAT_CHANNELS_SOFT,
                                 ALC_STEREO_SOFT,
                                 ALC_FORMAT_TYPE_SOFT,
                                 ALC_FLOAT_SOFT,
                                 ALC_FREQUENCY,
                                 rate,
                                 ALC_HRTF_SOFT,
                                 ALC_FALSE,
                                 ALC_OUTPUT_LIMITER_SOFT,
                                 ALC_TRUE,
                                 ALC_MAX_AUXILIARY_SENDS,
                                 0,
                                 0};
    if (_device) _context = alcCreateContext(_device, attributes);
    if (!_context) throw std::runtime_error("OpenAL cannot render sound");
    alcMakeContextCurrent(_context);
    // Room for a quarter of a second in stereo, usually the longest frame.
    _renderedSamples.reserve(static_cast<std::size_t>(rate) / 2);
}

AudioDevice::~AudioDevice() {
    alcMakeContextCurrent(nullptr);
    alcDestroyContext(_context);
    alcCloseDevice(_device);
}

void AudioDevice::Render(float seconds, bool isSilent) {
    double exactFrames = static_cast<double>(seconds) * _renderRate + _pendingSample;
    auto frames = static_cast<int>(exactFrames);
    _pendingSample = exactFrames - frames;
    std::size_t previousSize = _renderedSamples.size();
    _renderedSamples.resize(previousSize + static_cast<std::size_t>(frames) * 2);
    if (!isSilent) alcRenderSamplesSOFT(_device, _renderedSamples.data() + previousSize, frames);
}

void AudioDevice::SetPaused(bool isPaused) {
    if (RendersToMemory()) return;
    isPaused ? alcDevicePauseSOFT(_device) : alcDeviceResumeSOFT(_device);
}

}  // namespace Engine
