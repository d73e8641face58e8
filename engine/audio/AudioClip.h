#pragma once

#include "engine/data/Assets.h"

#include <memory>
#include <string>
#include <string_view>

namespace Engine {

class SoundFile;

// A sound. Long ones are streamed. Very short ones, like steps, are decoded when they are loaded, and stay in
// memory. The rest are decoded on another thread when first played, which delays that first play by a frame
// or two. They then stay in a cache until many others have been played. Missing or damaged sounds are logged
// and stay silent.
class AudioClip {
public:
    static constexpr float LongestUnstreamedSeconds = 10;

    AudioClip(std::string name, std::string path);
    ~AudioClip();
    AudioClip(const AudioClip&) = delete;
    AudioClip& operator=(const AudioClip&) = delete;

    const std::string& Name() const { return _name; }
    // The name that numbered variants share: "sound/Step" for "sound/Step3".
    std::string_view NameWithoutNumber() const;
    const std::string& Path() const { return _path; }
    // 0 if the file is missing or damaged.
    float Seconds() const;
    bool IsStreamed() const { return Seconds() > LongestUnstreamedSeconds; }

    // The volume that the sound is tuned to: see `AudioTuning`.
    float Volume() const { return _volume; }
    // A factor for the pitch, random within the tuned range: repeated sounds differ a little each time.
    float RandomPitch() const;
    void Tune(float volume, float pitchVariation) {
        _volume = volume;
        _pitchVariation = pitchVariation;
    }

    // For streaming. Throws if the file can't be read any more.
    std::unique_ptr<SoundFile> Open() const;
    // Returns the OpenAL buffer with the sound's samples, or 0 while they are being decoded: then ask again
    // in a later frame. If the file is missing or damaged, both this and `Seconds` stay 0. Needs an
    // `AudioEngine`.
    unsigned RequestBuffer() const;
    // Starts to decode the sound in the background, so that it can later be played without a delay. Does
    // nothing for streamed sounds.
    void Preload() const;

private:
    struct Content;

    Content& ReadOnce() const;
    void StartDecoding() const;
    // If the cache is too large, frees the buffers played longest ago, except those that are still playing.
    static void TrimCache();

    std::string _name;
    std::string _path;
    // Read by a worker and stored here by the main thread, which reads the file itself if it can't wait.
    mutable std::shared_ptr<Content> _content;
    float _volume = 1;
    float _pitchVariation = 0;
    mutable unsigned _buffer = 0;
    mutable std::size_t _bufferBytes = 0;
    // The `Generation` of the engine that owns the buffer.
    mutable int _engineGeneration = 0;
};

template <>
struct AssetLoader<AudioClip> {
    static constexpr std::string_view Extension = ".ogg";
    static std::shared_ptr<AudioClip> Load(Assets& assets, const std::string& address);
};

}  // namespace Engine
