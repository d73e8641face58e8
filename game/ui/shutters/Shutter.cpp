/*
 * Moves a curtain through the states of a shutter. `ShowAsync` and `HideAsync` check the state,
 * start a coroutine that is kept in `_transition`, and return a separate task that only watches
 * the state, so a caller may drop that task without stopping the transition. A `Scene` shutter
 * also moves itself between parents: under the persistent root before it covers the screen, and
 * into the current scene once it has uncovered it.
 */
#include "game/ui/shutters/Shutter.h"

#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/data/AssetField.h"
#include "engine/flow/Clocks.h"
#include "engine/flow/Promise.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/World.h"
#include "game/audio/IAudio.h"
#include "game/ui/shutters/ShutterModel.h"

namespace Quarro {

REGISTER_COMPONENT(Shutter);

void Shutter::Describe(Description<Shutter>& fields) {
    fields.Add("Curtain", &Shutter::_curtain)
        .Add("AudioSource", &Shutter::_audioSource)
        .Add("ShowAudioClip", &Shutter::_showAudioClip)
        .Add("HideAudioClip", &Shutter::_hideAudioClip)
        .Add("ShowTimer", &Shutter::_showSeconds)
        .Add("HideTimer", &Shutter::_hideSeconds);
}

void Shutter::Configure(ShutterModel& shutterModel, ShutterTypeEnum type, IAudio& audio) {
    _shutterModel = &shutterModel;
    _type = type;
    if (_audioSource) _audioSource->Group = audio.GetMixerGroup(AudioChannelEnum::UI);
    shutterModel.RegisterShutter(*this, type);
}

void Shutter::OnDestroyed() {
    // A `Scene` shutter has already deregistered at the end of `Hide`, so for it this may be a
    // second call.
    if (_shutterModel) _shutterModel->DeregisterShutter(*this, _type);
}

// Waits until the shutter has left the state `transition`, or is destroyed.
static Task<> WaitWhile(ReadOnlyProperty<ShutterStateEnum> state, ShutterStateEnum transition) {
    Promise<Unit> ended;
    auto finish = [ended]() mutable { ended.Set(); };
    auto check = [finish, transition](ShutterStateEnum currentState) mutable {
        if (currentState != transition) finish();
    };
    // A new state, an error and the end of the stream all set the same promise, so the caller also
    // wakes if the shutter is destroyed halfway. The state is passed by value, so that this
    // coroutine doesn't refer to the shutter itself.
    Subscription subscription = state.Subscribe(
        check, [finish](const std::exception_ptr&) mutable { finish(); }, finish);
    co_await ended;
}

Task<> Shutter::ShowAsync(bool skipAnimation) {
    ShutterStateEnum state = _state.Value();
    if (state == ShutterStateEnum::Shown) return {};
    if (state == ShutterStateEnum::ShowTransition && !skipAnimation) return {};
    // Done before the transition starts, as the shutter would otherwise be destroyed together with
    // the old scene.
    if (_type == ShutterTypeEnum::Scene) Object().SetParent(GetWorld().PersistentRoot());
    _transition = Show(skipAnimation ? 0 : _showSeconds);
    // Relies on `Show` having already set `ShowTransition`. In any other state the wait ends at
    // once, as it does after a transition that is already over.
    return WaitWhile(_state, ShutterStateEnum::ShowTransition);
}

Task<> Shutter::HideAsync(bool skipAnimation) {
    ShutterStateEnum state = _state.Value();
    if (state == ShutterStateEnum::Hidden) return {};
    if (state == ShutterStateEnum::HideTransition && !skipAnimation) return {};
    _transition = Hide(skipAnimation ? 0 : _hideSeconds);
    return WaitWhile(_state, ShutterStateEnum::HideTransition);
}

Task<> Shutter::Show(float seconds) {
    _state.Set(ShutterStateEnum::ShowTransition);
    if (_curtain) {
        // The curtain is inactive while hidden, so it has to be activated before it can close.
        _curtain->Object().SetActive(true);
        _curtain->Close(seconds);
    }
    // A skipped animation arrives here as 0 seconds: it passes through the same states but plays
    // no sound. With the default of 0.2 the clip plays, and `Shown` follows 0.2 seconds later.
    if (seconds > 0) Play(_showAudioClip);
    // Real time, so that pausing the game doesn't hold up the transition.
    co_await Delay(seconds, TimeKind::Real);
    _state.Set(ShutterStateEnum::Shown);
}

Task<> Shutter::Hide(float seconds) {
    _state.Set(ShutterStateEnum::HideTransition);
    if (_curtain) _curtain->Open(seconds);
    if (seconds > 0) Play(_hideAudioClip);
    co_await Delay(seconds, TimeKind::Real);
    // Only after the delay, or the curtain would vanish before it has opened.
    if (_curtain) _curtain->Object().SetActive(false);
    if (_type == ShutterTypeEnum::Scene) {
        // Move this shutter into the new scene, to be destroyed with it. The next change of scenes uses the
        // new scene's own shutter.
        Object().SetParent(GetWorld().Scene());
        if (_shutterModel) _shutterModel->DeregisterShutter(*this, _type);
    }
    // Set last, so that whoever waits for `Hidden` finds the shutter already deregistered and
    // moved.
    _state.Set(ShutterStateEnum::Hidden);
}

void Shutter::Play(const std::shared_ptr<AudioClip>& clip) const {
    if (_audioSource && clip) _audioSource->PlayOneShot(clip);
}

}  // namespace Quarro
