#include "engine/audio/AudioEngine.h"

#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioDevice.h"
#include "engine/audio/AudioVoice.h"
#include "engine/base/Log.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <condition_variable>
#include <deque>
#include <map>
#include <mutex>
#include <thread>

#define AL_ALEXT_PROTOTYPES
#include <AL/al.h>
#include <AL/efx.h>

namespace Engine {

namespace {

AudioEngine* current = nullptr;
int engineCount = 0;

// Streams read ahead by more than half a second. For speakers, a separate thread refills them once per
// `FeedPeriod`. For sound rendered to memory, `AudioEngine::Render` refills them, at least once per
// `LongestRenderSeconds` of sound.
constexpr auto FeedPeriod = std::chrono::milliseconds(50);
constexpr float LongestRenderSeconds = 0.1f;

// Sounds that nobody hears don't need good quality.
constexpr int UnheardRate = 8000;

}  // namespace

struct AudioEngine::System {
    AudioDevice Device;
    unsigned Filter = 0;
    std::deque<AudioVoice> Voices;
    // For each long sound, by name: where it was last stopped, in seconds, and the serial of its last start.
    struct History {
        float StoppedAt = 0;
        std::uint32_t Serial = 0;
    };
    std::map<std::string, History, std::less<>> Histories;
    // Guards everything that touches a voice's stream.
    std::mutex Streams;
    std::condition_variable_any StreamAdded;
    std::jthread Feeder;

    explicit System(int renderRate) : Device(renderRate) {
        alGenFilters(1, &Filter);
        alFilteri(Filter, AL_FILTER_TYPE, AL_FILTER_LOWPASS);
        for (int i = 0; i < MaxVoices; ++i) Voices.emplace_back(Filter);
        if (!Device.RendersToMemory())
            Feeder = std::jthread([this](std::stop_token stop) { FeedUntil(stop); });
    }
    ~System() {
        Feeder = {};
        Voices.clear();
        alDeleteFilters(1, &Filter);
    }

    bool Feed() {
        bool hasStreams = false;
        for (AudioVoice& voice : Voices) {
            if (!voice.Stream) continue;
            voice.Stream->Feed();
            hasStreams = true;
        }
        return hasStreams;
    }
    void FeedUntil(const std::stop_token& stop) {
        std::unique_lock lock(Streams);
        while (!stop.stop_requested()) {
            if (Feed())
                StreamAdded.wait_for(lock, stop, FeedPeriod, [] { return false; });
            else
                StreamAdded.wait(lock, stop, [this] { return HasStreams(); });
        }
    }
    bool HasStreams() const {
        return std::any_of(Voices.begin(), Voices.end(),
                           [](const AudioVoice& voice) { return !!voice.Stream; });
    }
    void End(AudioVoice& voice) {
        std::lock_guard lock(Streams);
        voice.End();
    }
};

AudioEngine::AudioEngine(Kind kind)
    : _kind(kind),
      _generation(++engineCount),
      _system(std::make_unique<System>(kind == Kind::Speakers   ? 0
                                       : kind == Kind::Recorded ? RecordedRate
                                                                : UnheardRate)) {
    current = this;
}

AudioEngine::~AudioEngine() {
    _system.reset();
    current = nullptr;
}

AudioEngine* AudioEngine::Current() { return current; }

AudioOutput::~AudioOutput() {
    if (current) current->StopAll(*this);
}

void AudioEngine::Update(float realSeconds) {
    _system->Device.ClearRendered();
    if (!_isPaused) {
        AudioMixer::UpdateAll(realSeconds);
        for (AudioVoice& voice : _system->Voices) {
            if (voice.IsFree()) continue;
            if (voice.Stream) {
                std::lock_guard lock(_system->Streams);
                voice.Update(realSeconds);
            } else {
                voice.Update(realSeconds);
            }
        }
    }
    if (_kind == Kind::Recorded) Render(realSeconds);
    if (_isPaused) return;
    bool hasSpeakers = !_system->Device.RendersToMemory();
    for (AudioVoice& voice : _system->Voices) {
        if (voice.IsFree() || !voice.HasEnded()) continue;
        if (voice.Output && voice.Stream) _system->Histories[voice.ClipName()].StoppedAt = 0;
        if (!hasSpeakers || !voice.IsStillHeard()) _system->End(voice);
    }
}

float AudioEngine::Nearness(const AudioOutput& output) const {
    // Sounds within this fraction of their group's reach have their full volume, so that all those near the
    // middle of the screen are equally loud.
    constexpr float FullVolumeFraction = 0.25f;
    float reach = output.Group ? output.Group->Reach() : 0;
    if (reach <= 0 || !_listener) return 1;
    std::optional<Vector2> position = output.Position();
    if (!position) return 1;
    float distance = (*position - *_listener).Length() / reach;
    float nearness = std::clamp((1 - distance) / (1 - FullVolumeFraction), 0.0f, 1.0f);
    return nearness * nearness;
}

float AudioEngine::Pan(const AudioOutput& output) const {
    float reach = output.Group ? output.Group->Reach() : 0;
    if (reach <= 0 || !_listener) return 0;
    std::optional<Vector2> position = output.Position();
    return position ? std::clamp((position->X - _listener->X) / reach * 2, -1.0f, 1.0f) : 0;
}

void AudioEngine::Render(float seconds) {
    while (seconds > 0) {
        if (!_isPaused) _system->Feed();
        _system->Device.Render(std::min(seconds, LongestRenderSeconds), _isPaused);
        seconds -= LongestRenderSeconds;
    }
    // Lets streams notice that they have just ended.
    if (!_isPaused) _system->Feed();
}

void AudioEngine::SetPaused(bool isPaused) {
    if (isPaused == _isPaused) return;
    _isPaused = isPaused;
    _system->Device.SetPaused(isPaused);
}

AudioVoiceId AudioEngine::Play(const AudioOutput& output, std::shared_ptr<const AudioClip> clip,
                               Start start) {
    if (!clip || clip->Seconds() == 0) return {};
    if (start.IsOneShot && start.DelaySeconds <= 0) {
        float missing = MissingFraction(output, *clip, start.Volume);
        if (missing <= 0) return {};
        start.Volume *= missing;
    }
    AudioVoice* voice = AcquireVoice();
    if (!voice) return {};
    bool isStreamed = clip->IsStreamed();
    try {
        std::lock_guard lock(_system->Streams);
        voice->Begin(output, std::move(clip), start);
    } catch (const std::exception& error) {
        // The file could be read when the clip was loaded, so it has changed or gone since.
        Log::Error(std::string("A sound cannot be read any more: ") + error.what());
        _system->End(*voice);
        return {};
    }
    voice->Serial = ++_lastSerial;
    if (isStreamed) {
        _system->StreamAdded.notify_all();
        _system->Histories[voice->ClipName()].Serial = _lastSerial;
    }
    auto position = std::find_if(_system->Voices.begin(), _system->Voices.end(),
                                 [&](const AudioVoice& other) { return &other == voice; });
    return {static_cast<std::uint32_t>(position - _system->Voices.begin()), voice->Serial};
}

float AudioEngine::MissingFraction(const AudioOutput& output, const AudioClip& clip, float volume) const {
    float wanted = Strength(output, volume * clip.Volume());
    if (wanted <= 0) return 1;
    // Slightly different sounds add up by power (volume squared), not by volume.
    float missing = 1;
    for (const AudioVoice& voice : _system->Voices) {
        // A source that plays the same sound twice does so on purpose.
        if (!voice.Output || voice.Output == &output || !voice.IsOneShot || !voice.StartedTogetherWith(clip))
            continue;
        missing -= voice.Strength * voice.Strength / (wanted * wanted);
    }
    return missing > 0 ? std::sqrt(missing) : 0;
}

AudioVoice* AudioEngine::AcquireVoice() {
    AudioVoice* softest = nullptr;
    AudioVoice* expendable = nullptr;
    for (AudioVoice& voice : _system->Voices) {
        if (voice.IsFree()) return &voice;
        if (voice.HasEnded() || !voice.Output) expendable = &voice;
        if (!voice.IsOneShot) continue;
        if (!softest || voice.Gain < softest->Gain ||
            (voice.Gain == softest->Gain && voice.Serial < softest->Serial))
            softest = &voice;
    }
    AudioVoice* reused = expendable ? expendable : softest;
    if (reused) _system->End(*reused);
    return reused;
}

AudioVoice* AudioEngine::Find(AudioVoiceId id) const {
    if (id.Serial == 0) return nullptr;
    AudioVoice& voice = _system->Voices[id.Index];
    return voice.Output && voice.Serial == id.Serial && !voice.HasEnded() ? &voice : nullptr;
}

void AudioEngine::Pause(AudioVoiceId id) {
    std::lock_guard lock(_system->Streams);
    if (AudioVoice* voice = Find(id)) voice->Pause();
}

void AudioEngine::Resume(AudioVoiceId id) {
    std::lock_guard lock(_system->Streams);
    if (AudioVoice* voice = Find(id)) voice->Resume();
}

void AudioEngine::Stop(AudioVoiceId id) {
    if (AudioVoice* voice = Find(id)) Release(*voice);
}

void AudioEngine::StopAll(const AudioOutput& output) {
    for (AudioVoice& voice : _system->Voices) {
        if (voice.Output == &output) Release(voice);
    }
}

void AudioEngine::Release(AudioVoice& voice) {
    if (voice.Stream) _system->Histories[voice.ClipName()].StoppedAt = voice.HasEnded() ? 0 : voice.Seconds();
    voice.Release();
}

void AudioEngine::Seek(AudioVoiceId id, float seconds) {
    std::lock_guard lock(_system->Streams);
    if (AudioVoice* voice = Find(id)) voice->Seek(seconds);
}

bool AudioEngine::IsPlaying(AudioVoiceId id) const {
    const AudioVoice* voice = Find(id);
    return voice && !voice->IsPaused;
}

bool AudioEngine::IsPaused(AudioVoiceId id) const {
    const AudioVoice* voice = Find(id);
    return voice && voice->IsPaused;
}

float AudioEngine::Seconds(AudioVoiceId id) const {
    const AudioVoice* voice = Find(id);
    return voice ? voice->Seconds() : 0;
}

float AudioEngine::SecondsAtLastStop(const AudioClip& clip) const {
    auto found = _system->Histories.find(clip.Name());
    return found == _system->Histories.end() ? 0 : found->second.StoppedAt;
}

std::uint32_t AudioEngine::StartOrder(const AudioClip& clip) const {
    auto found = _system->Histories.find(clip.Name());
    return found == _system->Histories.end() ? 0 : found->second.Serial;
}

int AudioEngine::VoicesInUse() const {
    return static_cast<int>(
        std::count_if(_system->Voices.begin(), _system->Voices.end(),
                      [](const AudioVoice& voice) { return voice.Output && !voice.HasEnded(); }));
}

std::span<const float> AudioEngine::RecordedSamples() const { return _system->Device.Rendered(); }

}  // namespace Engine
