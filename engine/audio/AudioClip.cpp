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
#include <optional>
#include <utility>
#include <vector>

#include <AL/al.h>

namespace Engine {

REGISTER_ASSET(AudioClip, "");

namespace {

// Roughly the size of all sounds heard in one level.
constexpr std::size_t MaxCachedBytes = 4'000'000;
// Sounds up to this length are always kept decoded: steps, jumps and others where players would notice a
// delay. All together they take a few megabytes.
constexpr float LongestAlwaysDecodedSeconds = 0.6f;
// Cached sounds, the most recently used last, without the short ones that always stay. The list is never
// destroyed, because clips that are destroyed at exit still need it.
std::vector<const AudioClip*>& cachedClips = *new std::vector<const AudioClip*>;

std::vector<std::int16_t> ReadAllSamples(SoundFile& file) {
    std::vector<std::int16_t> samples(static_cast<std::size_t>(file.Frames() * file.Channels()));
    const int frames = file.Read(samples.data(), static_cast<int>(file.Frames()));
    if (frames == 0) throw std::runtime_error("it is damaged");
    samples.resize(static_cast<std::size_t>(frames * file.Channels()));
    return samples;
}

// All samples of a file, or the reason why it has none.
struct DecodedFile {
    explicit DecodedFile(const std::string& path) {
        try {
            SoundFile file(path);
            Samples = ReadAllSamples(file);
        } catch (const std::exception& error) {
            Fault = error.what();
        }
    }

    std::vector<std::int16_t> Samples;
    std::string Fault;
};

}  // namespace

// The length and format of a sound file and, until they are in a buffer, its samples.
struct AudioClip::Content {
    void ReadFile(const std::string& path) {
        try {
            auto file = std::make_unique<SoundFile>(path);
            Rate = file->Rate();
            Channels = file->Channels();
            Seconds = static_cast<float>(file->Frames()) / static_cast<float>(Rate);
            if (Seconds <= LongestAlwaysDecodedSeconds)
                Samples = ReadAllSamples(*file);
            else if (Seconds > LongestUnstreamedSeconds)
                Opened = std::move(file);
        } catch (const std::exception& error) {
            Fault = error.what();
        }
    }
    void Finish(const std::string& name) {
        IsRead = true;
        if (Fault.empty()) return;
        Seconds = 0;
        Log::Error("The sound " + name + " cannot be played: " + Fault);
    }

    bool IsRead = false;
    float Seconds = 0;
    int Rate = 0;
    int Channels = 0;
    // The file of a long sound, left open for its first play, as opening it takes a while.
    std::unique_ptr<SoundFile> Opened;
    // Decoded samples on their way into a buffer.
    std::vector<std::int16_t> Samples;
    bool IsBeingDecoded = false;
    std::string Fault;
};

AudioClip::AudioClip(std::string name, std::string path) : _name(std::move(name)), _path(std::move(path)) {
    Workers* workers = Workers::TryCurrent();
    if (!workers) {
        ReadOnce();
        return;
    }
    _content = std::make_shared<Content>();
    // If the sound is needed before the worker is done, `ReadOnce` reads the file itself. The worker's result
    // is then dropped.
    std::weak_ptr<Content> weakContent = _content;
    auto content = std::make_shared<Content>();
    workers->Start([content, path = _path] { content->ReadFile(path); },
                   [content, weakContent, name = _name] {
                       std::shared_ptr<Content> clipContent = weakContent.lock();
                       if (!clipContent || clipContent->IsRead) return;
                       *clipContent = std::move(*content);
                       clipContent->Finish(name);
                   });
}

AudioClip::~AudioClip() {
    std::erase(cachedClips, this);
    const AudioEngine* engine = AudioEngine::Current();
    if (_buffer && engine && engine->Generation() == _engineGeneration) alDeleteBuffers(1, &_buffer);
}

std::string_view AudioClip::NameWithoutNumber() const {
    return std::string_view(_name).substr(0, _name.find_last_not_of("0123456789") + 1);
}

float AudioClip::RandomPitch() const {
    return _pitchVariation > 0 ? 1 + Random::Visual().Range(-_pitchVariation, _pitchVariation) : 1;
}

float AudioClip::Seconds() const { return ReadOnce().Seconds; }

AudioClip::Content& AudioClip::ReadOnce() const {
    if (!_content) _content = std::make_shared<Content>();
    if (!_content->IsRead) {
        _content->ReadFile(_path);
        _content->Finish(_name);
    }
    return *_content;
}

std::unique_ptr<SoundFile> AudioClip::Open() const {
    std::unique_ptr<SoundFile> opened = std::move(ReadOnce().Opened);
    return opened ? std::move(opened) : std::make_unique<SoundFile>(_path);
}

unsigned AudioClip::RequestBuffer() const {
    // Buffers of an earlier engine are no longer valid.
    if (std::exchange(_engineGeneration, AudioEngine::Current()->Generation()) !=
        AudioEngine::Current()->Generation())
        _buffer = 0;
    if (ReadOnce().Seconds == 0) return 0;
    if (!_buffer) {
        if (_content->Samples.empty()) StartDecoding();
        const std::vector<std::int16_t> samples = std::move(_content->Samples);
        if (samples.empty()) return 0;
        _bufferBytes = samples.size() * sizeof(std::int16_t);
        alGenBuffers(1, &_buffer);
        alBufferData(_buffer, _content->Channels == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16, samples.data(),
                     static_cast<ALsizei>(_bufferBytes), _content->Rate);
    }
    if (_content->Seconds <= LongestAlwaysDecodedSeconds) return _buffer;
    std::erase(cachedClips, this);
    cachedClips.push_back(this);
    TrimCache();
    return _buffer;
}

void AudioClip::Preload() const {
    if (AudioEngine::Current() && !IsStreamed()) RequestBuffer();
}

void AudioClip::StartDecoding() const {
    if (std::exchange(_content->IsBeingDecoded, true)) return;
    auto finish = [name = _name](Content& content, DecodedFile& file) {
        content.IsBeingDecoded = false;
        content.Samples = std::move(file.Samples);
        content.Fault = std::move(file.Fault);
        content.Finish(name);
    };
    Workers* workers = Workers::TryCurrent();
    if (!workers) {
        DecodedFile file(_path);
        return finish(*_content, file);
    }
    auto file = std::make_shared<std::optional<DecodedFile>>();
    workers->Start([file, path = _path] { file->emplace(path); },
                   [file, finish, weakContent = std::weak_ptr(_content)] {
                       if (std::shared_ptr<Content> content = weakContent.lock()) finish(*content, **file);
                   });
}

void AudioClip::TrimCache() {
    std::erase_if(cachedClips, [](const AudioClip* clip) {
        return clip->_engineGeneration != AudioEngine::Current()->Generation();
    });
    std::size_t bytes = 0;
    for (const AudioClip* clip : cachedClips) bytes += clip->_bufferBytes;
    for (std::size_t i = 0; i + 1 < cachedClips.size() && bytes > MaxCachedBytes;) {
        const AudioClip& clip = *cachedClips[i];
        // OpenAL refuses to delete buffers that are still playing.
        alGetError();
        alDeleteBuffers(1, &clip._buffer);
        if (alGetError() != AL_NO_ERROR) {
            ++i;
            continue;
        }
        clip._buffer = 0;
        bytes -= clip._bufferBytes;
        cachedClips.erase(cachedClips.begin() + static_cast<std::ptrdiff_t>(i));
    }
}

std::shared_ptr<AudioClip> AssetLoader<AudioClip>::Load(Assets& assets, const std::string& address) {
    static constexpr const char* TuningAddress = "sound/Tuning";
    auto clip = std::make_shared<AudioClip>(address, assets.PathOf(address, Extension));
    if (std::filesystem::exists(assets.PathOf(TuningAddress, ".json"))) {
        AudioTuning::SoundTuning tuning = assets.Load<AudioTuning>(TuningAddress)->TuningOf(address);
        clip->Tune(tuning.Volume, tuning.PitchVariation);
    }
    return clip;
}

}  // namespace Engine
