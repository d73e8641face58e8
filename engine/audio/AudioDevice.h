#pragma once

#include <span>
#include <vector>

#include <AL/alc.h>

namespace Engine {

// Where the mixed sound goes: the machine's speakers, or a buffer in memory that is filled on demand.
class AudioDevice {
public:
    // Renders to memory at `renderRate` samples per second. If the rate is 0, plays on the speakers or, if
    // the machine has none, renders to memory as well.
    explicit AudioDevice(int renderRate);
    ~AudioDevice();
    AudioDevice(const AudioDevice&) = delete;
    AudioDevice& operator=(const AudioDevice&) = delete;

    bool RendersToMemory() const { return _renderRate > 0; }
    void ClearRenderedSamples() { _renderedSamples.clear(); }
    // Adds the next `seconds` of sound to `RenderedSamples`, or as much silence if `isSilent` is true.
    void Render(float seconds, bool isSilent);
    std::span<const float> RenderedSamples() const { return _renderedSamples; }
    // Pauses or resumes the speakers. Does nothing if the sound is rendered to memory.
    void SetPaused(bool isPaused);

private:
    void OpenInMemory(int rate);

    ALCdevice* _device = nullptr;
    ALCcontext* _context = nullptr;
    int _renderRate = 0;
    // Fraction of a sample carried over to the next `Render`.
    double _pendingSample = 0;
    std::vector<float> _renderedSamples;
};

}  // namespace Engine
