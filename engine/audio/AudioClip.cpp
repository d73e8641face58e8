#include "engine/audio/AudioClip.h"

#include "engine/audio/AudioEngine.h"
#include "engine/audio/AudioTuning.h"
#include "engine/audio/SoundFile.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/data/AssetField.h"
#include "engine/data/AssetType.h"

#include <filesystem>
#include <vector>

#include <AL/al.h>

namespace Engine {

REGISTER_ASSET(AudioClip, "");

static void LogSilence(const std::string& name, const char* why) {
    Log::Error("The sound " + name + " cannot be played: " + why);
}

AudioClip::AudioClip(std::string name, std::string path) : _name(std::move(name)), _path(std::move(path)) {
    try {
        SoundFile file(_path);
        _seconds = static_cast<float>(file.Frames()) / static_cast<float>(file.Rate());
    } catch (const std::exception& error) {
        LogSilence(_name, error.what());
        return;
    }
    // Now rather than in the middle of the play.
    if (AudioEngine::Current() && !IsStreamed()) Buffer();
}

AudioClip::~AudioClip() {
    const AudioEngine* engine = AudioEngine::Current();
    if (_buffer && engine && engine->Number() == _engine) alDeleteBuffers(1, &_buffer);
}

float AudioClip::AnyPitch() const {
    return _pitch > 0 ? 1 + Random::Visual().Range(-_pitch, _pitch) : 1;
}

unsigned AudioClip::Buffer() const {
    int engine = AudioEngine::Current()->Number();
    if (_engine == engine || _seconds == 0) return _buffer;
    _engine = engine;
    _buffer = 0;
    try {
        SoundFile file(_path);
        std::vector<std::int16_t> samples(static_cast<std::size_t>(file.Frames() * file.Channels()));
        int frames = file.Read(samples.data(), static_cast<int>(file.Frames()));
        if (frames == 0) throw std::runtime_error("it is damaged");
        alGenBuffers(1, &_buffer);
        alBufferData(_buffer, file.Channels() == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16, samples.data(),
                     frames * file.Channels() * static_cast<int>(sizeof(std::int16_t)), file.Rate());
    } catch (const std::exception& error) {
        LogSilence(_name, error.what());
    }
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
