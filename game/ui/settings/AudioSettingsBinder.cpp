/*
 * Turns the two sound settings into one channel mask, and sends it to the audio whenever they
 * change.
 */
#include "game/ui/settings/AudioSettingsBinder.h"

#include "engine/flow/Operators.h"
#include "game/audio/IAudio.h"

namespace Quarro {

static constexpr int Bit(AudioChannelEnum channel) { return 1 << static_cast<int>(channel); }

// Each channel owns one bit. A channel that isn't listed here stays at 0 whatever the settings
// are.
static int ChannelMask(bool isFxOn, bool isMusicOn) {
    constexpr int Effects = Bit(AudioChannelEnum::Ambient) | Bit(AudioChannelEnum::Character) |
                            Bit(AudioChannelEnum::Mechanics) | Bit(AudioChannelEnum::UI);
    return (isFxOn ? Effects : 0) | (isMusicOn ? Bit(AudioChannelEnum::Music) : 0);
}

void AudioSettingsBinder::Construct(SettingsPromise& settings, IAudio& audio) {
    _disposables.Run(Bind(settings, audio), "following the sound settings");
}

// The promise is taken by value, so the coroutine keeps its own copy while it waits. `audio` is
// only referenced, and must outlive the subscription.
Task<> AudioSettingsBinder::Bind(SettingsPromise promise, IAudio& audio) {
    SettingsModel* settings = co_await promise;
    (CombineLatest(settings->IsFxOn, settings->IsMusicOn) | LastOfFrame())
        .Subscribe(
            [&audio](bool isFxOn, bool isMusicOn) { audio.SetChannelMask(ChannelMask(isFxOn, isMusicOn)); })
        .AddTo(_disposables);
}

}  // namespace Quarro
