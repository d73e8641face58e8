#include "engine/audio/AudioClip.h"

#include "engine/audio/AudioEngine.h"
#include "engine/audio/AudioTuning.h"
#include "engine/audio/SoundFile.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/data/AssetField.h"
#include "engine/data/AssetType.h"
#include "engine/flow/Workers.h"

#include <filesystem>
#include <vector>

#include <AL/al.h>

namespace Engine {

REGISTER_ASSET(AudioClip, "");

// What a file holds.
struct AudioClip::Content {
    void Read(const std::string& path) {
        try {
            auto file = std::make_unique<SoundFile>(path);
            Rate = file->Rate();
            Channels = file->Channels();
            Seconds = static_cast<float>(file->Frames()) / static_cast<float>(Rate);
            if (Seconds > LongestInMemorySeconds) {
                Opened = std::move(file);
                return;
            }
            Samples.resize(static_cast<std::size_t>(file->Frames() * Channels));
            int frames = file->Read(Samples.data(), static_cast<int>(file->Frames()));
            if (frames == 0) throw std::runtime_error("it is damaged");
            Samples.resize(static_cast<std::size_t>(frames * Channels));
        } catch (const std::exception& error) {
            Samples.clear();
            Seconds = 0;
            Fault = error.what();
        }
    }
    void Finish(const std::string& name) {
        IsRead = true;
        if (!Fault.empty()) Log::Error("The sound " + name + " cannot be played: " + Fault);
    }

    bool IsRead = false;
    float Seconds = 0;
    int Rate = 0;
    int Channels = 0;
    // Of short ones, until they lie in a buffer.
    std::vector<std::int16_t> Samples;
    // Of long ones, for whoever plays it first: opening it takes a while.
    std::unique_ptr<SoundFile> Opened;
    std::string Fault;
};

AudioClip::AudioClip(std::string name, std::string path) : _name(std::move(name)), _path(std::move(path)) {
    Workers* workers = Workers::TryCurrent();
    if (!workers) {
        Read();
        return;
    }
    _content = std::make_shared<Content>();
    // Whoever can't wait reads it himself; then nobody looks at this one any more.
    std::weak_ptr<Content> wanted = _content;
    auto content = std::make_shared<Content>();
    workers->Start([content, path = _path] { content->Read(path); },
                   [content, wanted, name = _name] {
                       std::shared_ptr<Content> place = wanted.lock();
                       if (!place || place->IsRead) return;
                       *place = std::move(*content);
                       place->Finish(name);
                   });
}

AudioClip::~AudioClip() {
    const AudioEngine* engine = AudioEngine::Current();
    if (_buffer && engine && engine->Number() == _engine) alDeleteBuffers(1, &_buffer);
}

std::string_view AudioClip::Kind() const {
    return std::string_view(_name).substr(0, _name.find_last_not_of("0123456789") + 1);
}

float AudioClip::AnyPitch() const { return _pitch > 0 ? 1 + Random::Visual().Range(-_pitch, _pitch) : 1; }

float AudioClip::Seconds() const { return Read().Seconds; }

AudioClip::Content& AudioClip::Read() const {
    if (!_content) _content = std::make_shared<Content>();
    if (!_content->IsRead) {
        _content->Read(_path);
        _content->Finish(_name);
    }
    return *_content;
}

std::unique_ptr<SoundFile> AudioClip::Open() const {
    std::unique_ptr<SoundFile> opened = std::move(Read().Opened);
    return opened ? std::move(opened) : std::make_unique<SoundFile>(_path);
}

unsigned AudioClip::Buffer() const {
    int engine = AudioEngine::Current()->Number();
    if (_engine == engine || Read().Seconds == 0) return _buffer;
    // An engine before this one has had the samples.
    if (_content->Samples.empty()) _content->Read(_path);
    _engine = engine;
    alGenBuffers(1, &_buffer);
    alBufferData(_buffer, _content->Channels == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16,
                 _content->Samples.data(),
                 static_cast<ALsizei>(_content->Samples.size() * sizeof(std::int16_t)), _content->Rate);
    _content->Samples = {};
    return _buffer;
}

std::shared_ptr<AudioClip> AssetKind<AudioClip>::Load(Assets& assets, const std::string& address) {
    static constexpr const char* Tuning = "sound/Tuning";
    auto clip = std::make_shared<AudioClip>(address, assets.PathOf(address, Extension));
    if (std::filesystem::exists(assets.PathOf(Tuning, ".json"))) {
        AudioTuning::Sound tuned = assets.Load<AudioTuning>(Tuning)->Of(address);
        clip->Tune(tuned.Volume, tuned.Pitch);
    }
    return clip;
}

}  // namespace Engine
