#pragma once

#include "engine/audio/SoundFile.h"

#include <array>
#include <atomic>
#include <memory>
#include <vector>

namespace Engine {

// Reads a long sound while an OpenAL source plays it. Call `Feed` at least twice a second, or its buffers
// run empty. Only one thread at a time may use the stream, except for `Loop` and `HasEnded`.
class AudioStream {
public:
    static constexpr int BufferCount = 4;

    AudioStream(std::unique_ptr<SoundFile> file, unsigned source);
    // Stops the source.
    ~AudioStream();
    AudioStream(const AudioStream&) = delete;
    AudioStream& operator=(const AudioStream&) = delete;

    void Play();
    void Pause();
    void Seek(float seconds);
    // Fills up to `maxBuffers` free buffers and queues them for playing.
    void Feed(int maxBuffers = BufferCount);
    bool HasEnded() const { return _hasEnded; }

    std::atomic<bool> Loop = false;

private:
    static constexpr int BufferFrames = 8192;

    void Fill(unsigned buffer);
    void ClearQueue();

    std::unique_ptr<SoundFile> _file;
    unsigned _source;
    std::array<unsigned, BufferCount> _buffers{};
    // Buffers waiting to be filled, and how many are queued for playing.
    std::vector<unsigned> _freeBuffers;
    int _queuedCount = 0;
    std::vector<std::int16_t> _samples;
    std::int64_t _nextFrame = 0;
    bool _isPlaying = false;
    std::atomic<bool> _hasEnded = false;
};

}  // namespace Engine
