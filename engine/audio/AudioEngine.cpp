/*
 * Plays clips on a fixed pool of voices that share one low-pass filter and one output device.
 * `Play` picks a voice and returns an id of its index and a serial. The other calls look the voice
 * up by that id, so an id whose voice has been reused finds nothing. `Update` moves mixers and
 * voices on, renders if the sound is recorded, and then frees ended voices. With speakers, a
 * second thread refills the streams under `StreamsLock`.
 */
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
// The first engine gets 1, so the 0 that a new clip starts with matches no engine.
int lastGeneration = 0;

// Streams read ahead by more than half a second. For speakers, a separate thread refills them once per
// `FeedPeriod`. For sound rendered to memory, `AudioEngine::Render` refills them, at least once per
// `LongestRenderSeconds` of sound.
constexpr auto FeedPeriod = std::chrono::milliseconds(50);
constexpr float LongestRenderSeconds = 0.1f;

// Sounds that nobody hears don't need good quality.
constexpr int UnheardRate = 8000;

}  // namespace

struct AudioEngine::Backend {
    // Declared first, and so destroyed last: the filter and the voices need the OpenAL context
    // that it makes current.
    AudioDevice Device;
    unsigned Filter = 0;
    // Filled once by the constructor. A deque never moves its elements here, so indices and
    // pointers to voices stay valid.
    std::deque<AudioVoice> Voices;
    // A streamed sound's last stop and last start. `Histories` finds them by the sound's name.
    struct History {
        float SecondsAtLastStop = 0;
        std::uint32_t LastStartSerial = 0;
    };
    std::map<std::string, History, std::less<>> Histories;
    // Guards everything that touches a voice's stream.
    std::mutex StreamsLock;
    std::condition_variable_any StreamAdded;
    std::jthread Feeder;

    explicit Backend(int renderRate) : Device(renderRate) {
        alGenFilters(1, &Filter);
        alFilteri(Filter, AL_FILTER_TYPE, AL_FILTER_LOWPASS);
        for (int i = 0; i < MaxVoices; ++i) Voices.emplace_back(Filter);
        // Started last, because the thread goes through `Voices` at once.
        if (!Device.RendersToMemory())
            Feeder = std::jthread([this](std::stop_token stop) { FeedUntilStopped(stop); });
    }
    ~Backend() {
        // Asks the thread to stop and joins it. This must come before the voices go, as the thread
        // still reads them.
        Feeder = {};
        Voices.clear();
        alDeleteFilters(1, &Filter);
    }

    // Returns whether any voice has a stream.
    bool FeedStreams() {
        // While the feeder thread runs, the caller must hold `StreamsLock`. `Render` needs no
        // lock, because sound rendered to memory has no such thread.
        bool hasStreams = false;
        for (AudioVoice& voice : Voices) {
            if (!voice.Stream) continue;
            voice.Stream->Feed();
            hasStreams = true;
        }
        return hasStreams;
    }
    void FeedUntilStopped(const std::stop_token& stop) {
        std::unique_lock lock(StreamsLock);
        while (!stop.stop_requested()) {
            // With streams, the predicate is always false, so only the end of the period or a stop
            // request ends the wait. Without streams, the thread sleeps until `Play` notifies it.
            // Both waits release the lock.
            if (FeedStreams())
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
        // The mutex isn't recursive: callers must not hold it already.
        std::lock_guard lock(StreamsLock);
        voice.End();
    }
};

AudioEngine::AudioEngine(Kind kind)
    : _kind(kind),
      _generation(++lastGeneration),
      _backend(std::make_unique<Backend>(kind == Kind::Speakers   ? 0
                                         : kind == Kind::Recorded ? RecordedRate
                                                                  : UnheardRate)) {
    current = this;
}

AudioEngine::~AudioEngine() {
    // `current` stays set meanwhile, so a clip released along with a voice still finds its engine
    // and deletes its buffer.
    _backend.reset();
    current = nullptr;
}

AudioEngine* AudioEngine::Current() { return current; }

AudioOutput::~AudioOutput() {
    // Voices point to their output, so they must let go of it now. An output may also outlive the
    // engine.
    if (current) current->StopAll(*this);
}

void AudioEngine::Update(float realSeconds) {
    _backend->Device.ClearRenderedSamples();
    if (!_isPaused) {
        AudioMixer::UpdateAll(realSeconds);
        for (AudioVoice& voice : _backend->Voices) {
            if (voice.IsFree()) continue;
            if (voice.Stream) {
                // Only streamed voices are shared with the feeder thread. The others needn't wait
                // for it.
                std::lock_guard lock(_backend->StreamsLock);
                voice.Update(realSeconds);
            } else {
                voice.Update(realSeconds);
            }
        }
    }
    // Also runs while paused and then adds silence, so the recording keeps pace with real time.
    if (_kind == Kind::Recorded) Render(realSeconds);
    if (_isPaused) return;
    bool hasSpeakers = !_backend->Device.RendersToMemory();
    for (AudioVoice& voice : _backend->Voices) {
        if (voice.IsFree() || !voice.HasEnded()) continue;
        // A streamed sound that ended while it had an output forgets its position. Without an
        // output, it keeps what `StopVoice` stored.
        if (voice.Output && voice.Stream) _backend->Histories[voice.ClipName()].SecondsAtLastStop = 0;
        if (!hasSpeakers || !voice.IsStillHeard()) _backend->End(voice);
    }
}

float AudioEngine::DistanceGain(const AudioOutput& output) const {
    // Sounds within this fraction of their group's reach have their full volume, so that all those near the
    // middle of the screen are equally loud.
    constexpr float FullVolumeFraction = 0.25f;
    float reach = output.Group ? output.Group->Reach() : 0;
    // Without a reach, a listener or a position, distance doesn't matter.
    if (reach <= 0 || !_listener) return 1;
    std::optional<Vector2> position = output.Position();
    if (!position) return 1;
    float distance = (*position - *_listener).Length() / reach;
    // With a reach of 8, a sound 2 away gets 1, one 5 away gets 0.5, squared to 0.25, and one 8
    // away gets 0.
    float nearness = std::clamp((1 - distance) / (1 - FullVolumeFraction), 0.0f, 1.0f);
    return nearness * nearness;
}

float AudioEngine::Pan(const AudioOutput& output) const {
    float reach = output.Group ? output.Group->Reach() : 0;
    if (reach <= 0 || !_listener) return 0;
    std::optional<Vector2> position = output.Position();
    // Fully to one side from half the reach on: with a reach of 8, 2 cells to the right give 0.5,
    // and 4 give 1.
    return position ? std::clamp((position->X - _listener->X) / reach * 2, -1.0f, 1.0f) : 0;
}

void AudioEngine::Render(float seconds) {
    // Short steps keep a long frame from draining the streams: 0.25 seconds become 0.1, 0.1 and
    // 0.05, each after a refill.
    while (seconds > 0) {
        if (!_isPaused) _backend->FeedStreams();
        _backend->Device.Render(std::min(seconds, LongestRenderSeconds), _isPaused);
        seconds -= LongestRenderSeconds;
    }
    // Lets streams notice that they have just ended.
    if (!_isPaused) _backend->FeedStreams();
}

void AudioEngine::SetPaused(bool isPaused) {
    if (isPaused == _isPaused) return;
    _isPaused = isPaused;
    _backend->Device.SetPaused(isPaused);
}

AudioVoiceId AudioEngine::Play(const AudioOutput& output, std::shared_ptr<const AudioClip> clip,
                               PlayOptions options) {
    // `Seconds` reads the file right here if the worker hasn't finished. 0 means that it can't be
    // played.
    if (!clip || clip->Seconds() == 0) return {};
    if (options.IsOneShot && options.DelaySeconds <= 0) {
        float factor = VolumeFactorBesideSimilar(output, *clip, options.Volume);
        if (factor <= 0) return {};
        options.Volume *= factor;
    }
    AudioVoice* voice = AcquireVoice();
    if (!voice) return {};
    // Asked now, because `clip` is moved from below.
    bool isStreamed = clip->IsStreamed();
    try {
        std::lock_guard lock(_backend->StreamsLock);
        voice->Begin(output, std::move(clip), options);
    } catch (const std::exception& error) {
        // The file could be read when the clip was loaded, so it has changed or gone since.
        Log::Error(std::string("A sound cannot be read any more: ") + error.what());
        // The `try` block has already released the lock that `End` takes.
        _backend->End(*voice);
        return {};
    }
    // From here on, ids from the voice's earlier uses no longer match.
    voice->Serial = ++_lastSerial;
    if (isStreamed) {
        _backend->StreamAdded.notify_all();
        _backend->Histories[voice->ClipName()].LastStartSerial = _lastSerial;
    }
    auto found = std::find_if(_backend->Voices.begin(), _backend->Voices.end(),
                              [&](const AudioVoice& other) { return &other == voice; });
    return {static_cast<std::uint32_t>(found - _backend->Voices.begin()), voice->Serial};
}

float AudioEngine::VolumeFactorBesideSimilar(const AudioOutput& output, const AudioClip& clip,
                                             float volume) const {
    float fullVolume = VolumeAtListener(output, volume * clip.Volume());
    // Avoids dividing by zero below.
    if (fullVolume <= 0) return 1;
    // Slightly different sounds add up by power (volume squared), not by volume.
    float missingPower = 1;
    for (const AudioVoice& voice : _backend->Voices) {
        // A source that plays the same sound twice does so on purpose.
        if (!voice.Output || voice.Output == &output || !voice.IsOneShot ||
            !voice.HasJustStartedSimilar(clip))
            continue;
        // If a similar sound is heard at 0.6 and this one would be at 1, 0.64 of the power is
        // missing, so the factor is 0.8. Beside one at 1, nothing is missing, and `Play` skips the
        // sound.
        missingPower -= voice.VolumeAtListener * voice.VolumeAtListener / (fullVolume * fullVolume);
    }
    return missingPower > 0 ? std::sqrt(missingPower) : 0;
}

// Prefers a free voice, then one that has ended or lost its output, then the softest one-shot, the
// oldest if equally soft. Other sounds are never cut off, so the result can be null. Call it
// without `StreamsLock`, as `End` takes it.
AudioVoice* AudioEngine::AcquireVoice() {
    AudioVoice* softest = nullptr;
    AudioVoice* expendable = nullptr;
    for (AudioVoice& voice : _backend->Voices) {
        if (voice.IsFree()) return &voice;
        if (voice.HasEnded() || !voice.Output) expendable = &voice;
        if (!voice.IsOneShot) continue;
        if (!softest || voice.Gain < softest->Gain ||
            (voice.Gain == softest->Gain && voice.Serial < softest->Serial))
            softest = &voice;
    }
    AudioVoice* reused = expendable ? expendable : softest;
    if (reused) _backend->End(*reused);
    return reused;
}

AudioVoice* AudioEngine::Find(AudioVoiceId id) const {
    if (id.Serial == 0) return nullptr;
    AudioVoice& voice = _backend->Voices[id.Index];
    // Stopped voices without an output and ended ones count as gone, even before `Update` frees
    // them.
    return voice.Output && voice.Serial == id.Serial && !voice.HasEnded() ? &voice : nullptr;
}

void AudioEngine::Pause(AudioVoiceId id) {
    std::lock_guard lock(_backend->StreamsLock);
    if (AudioVoice* voice = Find(id)) voice->Pause();
}

void AudioEngine::Resume(AudioVoiceId id) {
    std::lock_guard lock(_backend->StreamsLock);
    if (AudioVoice* voice = Find(id)) voice->Resume();
}

void AudioEngine::Stop(AudioVoiceId id) {
    if (AudioVoice* voice = Find(id)) StopVoice(*voice);
}

void AudioEngine::StopAll(const AudioOutput& output) {
    for (AudioVoice& voice : _backend->Voices) {
        if (voice.Output == &output) StopVoice(voice);
    }
}

void AudioEngine::StopVoice(AudioVoice& voice) {
    // Stored before the fade begins. `Update` frees the voice later, once it has ended.
    if (voice.Stream)
        _backend->Histories[voice.ClipName()].SecondsAtLastStop =
            voice.HasEnded() ? 0 : voice.PlaybackSeconds();
    voice.FadeOut();
}

void AudioEngine::Seek(AudioVoiceId id, float seconds) {
    std::lock_guard lock(_backend->StreamsLock);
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

float AudioEngine::PlaybackSeconds(AudioVoiceId id) const {
    const AudioVoice* voice = Find(id);
    return voice ? voice->PlaybackSeconds() : 0;
}

float AudioEngine::SecondsAtLastStop(const AudioClip& clip) const {
    auto found = _backend->Histories.find(clip.Name());
    return found == _backend->Histories.end() ? 0 : found->second.SecondsAtLastStop;
}

// A higher number means a later start. 0 means that no clip of this name has been streamed yet.
std::uint32_t AudioEngine::StartOrder(const AudioClip& clip) const {
    auto found = _backend->Histories.find(clip.Name());
    return found == _backend->Histories.end() ? 0 : found->second.LastStartSerial;
}

int AudioEngine::VoicesInUse() const {
    return static_cast<int>(
        std::count_if(_backend->Voices.begin(), _backend->Voices.end(),
                      [](const AudioVoice& voice) { return voice.Output && !voice.HasEnded(); }));
}

// Valid until the next `Update`, which clears and refills the samples.
std::span<const float> AudioEngine::RecordedSamples() const { return _backend->Device.RenderedSamples(); }

}  // namespace Engine
