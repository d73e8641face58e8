#pragma once

#include "engine/data/Assets.h"

#include <memory>
#include <string>
#include <string_view>

namespace Engine {

class SoundFile;

// A sound. Long ones are read while they play. Those of a moment, like steps, are unpacked as they are
// loaded, and stay. What lies between is unpacked when it is first heard, and lies ready until many others
// were heard since. Other threads do that, so the first time comes a frame or two late. One that is missing
// or damaged is told of in the log and stays silent.
class AudioClip {
public:
    static constexpr float LongestInMemorySeconds = 10;

    AudioClip(std::string name, std::string path);
    ~AudioClip();
    AudioClip(const AudioClip&) = delete;
    AudioClip& operator=(const AudioClip&) = delete;

    const std::string& Name() const { return _name; }
    // The name that it shares with its sisters: that of "sound/Step3" is "sound/Step".
    std::string_view Kind() const;
    const std::string& Path() const { return _path; }
    // 0 for a silent one.
    float Seconds() const;
    bool IsStreamed() const { return Seconds() > LongestInMemorySeconds; }

    // How it is tuned: see `AudioTuning`.
    float Volume() const { return _volume; }
    // Another one each time, for whoever wants it to sound a little different each time.
    float AnyPitch() const;
    void Tune(float volume, float pitch) {
        _volume = volume;
        _pitch = pitch;
    }

    // For who reads it while it plays. Throws if it can't be read any more.
    std::unique_ptr<SoundFile> Open() const;
    // OpenAL's number for its samples. 0 for a silent one, and while they are being unpacked: whoever waits
    // asks again. Only while there is an `AudioEngine`.
    unsigned Buffer() const;
    // Has it unpacked ahead, where it must be heard to the moment.
    void Expect() const;

private:
    struct Content;

    Content& Read() const;
    void Unpack() const;
    // From what was heard longest ago, as far as it is silent now.
    static void MakeRoom();

    std::string _name;
    std::string _path;
    // Comes from another thread, or is read when somebody asks.
    mutable std::shared_ptr<Content> _content;
    float _volume = 1;
    float _pitch = 0;
    mutable unsigned _buffer = 0;
    mutable std::size_t _bytes = 0;
    // Which engine has the buffer.
    mutable int _engine = 0;
};

template <>
struct AssetKind<AudioClip> {
    static constexpr std::string_view Extension = ".ogg";
    static std::shared_ptr<AudioClip> Load(Assets& assets, const std::string& address);
};

}  // namespace Engine
