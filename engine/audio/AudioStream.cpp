/*
 * Plays a sound file through an OpenAL source in small pieces. Buffers circulate: `Fill` loads a
 * free one and queues it, and `Feed` takes it back once it has been played. `Feed` has to be
 * called regularly during playback, or the queue runs dry. The source is neither created nor
 * deleted here, but must outlive the stream, as the destructor still uses it.
 */
#include "engine/audio/AudioStream.h"

#include <algorithm>

#include <AL/al.h>

namespace Engine {

AudioStream::AudioStream(std::unique_ptr<SoundFile> file, unsigned source)
    : _file(std::move(file)), _source(source) {
    alGenBuffers(BufferCount, _buffers.data());
    _freeBuffers.assign(_buffers.begin(), _buffers.end());
    _samples.resize(static_cast<std::size_t>(BufferFrames) * _file->Channels());
}

AudioStream::~AudioStream() {
    ClearQueue();
    alDeleteBuffers(BufferCount, _buffers.data());
}

// The source must be stopped before its buffers can be detached, and OpenAL doesn't delete buffers
// that are still attached.
void AudioStream::ClearQueue() {
    alSourceStop(_source);
    alSourcei(_source, AL_BUFFER, 0);
    _freeBuffers.assign(_buffers.begin(), _buffers.end());
    _queuedCount = 0;
}

void AudioStream::Play() {
    _isPlaying = true;
    // One buffer is enough to start with, so the game doesn't wait for the others.
    Feed(1);
    ALint state;
    alGetSourcei(_source, AL_SOURCE_STATE, &state);
    // Playing a source that is already playing would restart it from the start of its queue.
    if (state != AL_PLAYING && _queuedCount > 0) alSourcePlay(_source);
}

void AudioStream::Pause() {
    _isPlaying = false;
    alSourcePause(_source);
}

void AudioStream::Seek(float seconds) {
    ClearQueue();
    // Keeps the position inside the file: at a rate of 44100, 2 seconds is frame 88200.
    _nextFrame = std::clamp<std::int64_t>(
        static_cast<std::int64_t>(seconds * static_cast<float>(_file->Rate())), 0, _file->Frames() - 1);
    _file->Seek(_nextFrame);
    _hasEnded = false;
    // Clearing the queue has stopped the source, so a playing stream must be started again. A
    // paused one stays silent.
    if (_isPlaying) Play();
}

void AudioStream::Feed(int maxBuffers) {
    ALint playedCount = 0;
    alGetSourcei(_source, AL_BUFFERS_PROCESSED, &playedCount);
    for (; playedCount > 0 && _queuedCount > 0; --playedCount) {
        ALuint buffer;
        alSourceUnqueueBuffers(_source, 1, &buffer);
        _freeBuffers.push_back(buffer);
        --_queuedCount;
    }
    // `_nextFrame` is where reading goes on, ahead of what is heard. At the end of the file, only
    // a looping stream queues more.
    for (; maxBuffers > 0 && !_freeBuffers.empty() && (_nextFrame < _file->Frames() || Loop); --maxBuffers) {
        unsigned buffer = _freeBuffers.back();
        _freeBuffers.pop_back();
        Fill(buffer);
    }
    if (_queuedCount == 0) {
        _hasEnded = true;
        return;
    }
    // A source stops when it runs out of buffers, for instance because the machine is busy. Restart it.
    ALint state;
    alGetSourcei(_source, AL_SOURCE_STATE, &state);
    if (_isPlaying && state == AL_STOPPED) alSourcePlay(_source);
}

// A looping file can be shorter than the buffer: 4 frames fill a buffer of 10 as 4 + 4 + 2, so the
// loop has no gap.
void AudioStream::Fill(unsigned buffer) {
    int filledFrames = 0;
    bool hasRestarted = false;
    while (filledFrames < BufferFrames) {
        int count =
            _file->Read(_samples.data() + filledFrames * _file->Channels(), BufferFrames - filledFrames);
        filledFrames += count;
        _nextFrame += count;
        if (filledFrames == BufferFrames) break;
        // The file has ended, or the rest of it is damaged. When looping, start again from the beginning,
        // unless that can't be read either.
        if (!Loop || (hasRestarted && count == 0)) {
            _nextFrame = _file->Frames();
            break;
        }
        _file->Seek(0);
        _nextFrame = 0;
        hasRestarted = true;
    }
    // Nothing could be read. The buffer goes back unused, and without `Loop`, `Feed` stops trying
    // and the stream can end.
    if (filledFrames == 0) {
        _freeBuffers.push_back(buffer);
        Loop = false;
        return;
    }
    alBufferData(buffer, _file->Channels() == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16, _samples.data(),
                 filledFrames * _file->Channels() * static_cast<int>(sizeof(std::int16_t)), _file->Rate());
    alSourceQueueBuffers(_source, 1, &buffer);
    ++_queuedCount;
}

}  // namespace Engine
