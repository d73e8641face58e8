/*
 * Plays the taking of an object in three timed stages: an emotion on finding it, its flight, and
 * an emotion on having it. Each frame first looks for an interruption, then compares the time
 * since the start with end times computed from the two emotion durations. Shortening a duration
 * therefore brings all later steps forward. With two emotions the stages end after 2, 2.85 and
 * 4.85 seconds; with none, the flight begins in the first frame.
 */
#include "game/story/ingame/CollectIngameCutscene.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/base/Random.h"
#include "engine/physics/Rigidbody.h"
#include "game/audio/AudioDirector.h"

namespace Quarro {

static float DurationOf(EmoTypeEnum emotion) {
    return emotion == EmoTypeEnum::None ? 0 : CollectIngameCutscene::EmotionDelay;
}

// The base class reads `config` before it is moved away. The durations must read `_config`
// instead, which is declared ahead of them and so is already filled.
CollectIngameCutscene::CollectIngameCutscene(CollectConfig config, PlayerModel& player, const IInput& input)
    : PlayerCutscene(player, config.HideControls, {CutsceneTargetEnum::Player}, config.OnComplete),
      _config(std::move(config)),
      _input(input),
      _heldDirections(input.Direction().Value()),
      _findEmotionDuration(DurationOf(_config.FindEmotion)),
      _collectEmotionDuration(DurationOf(_config.CollectEmotion)) {}

void CollectIngameCutscene::BeginInternal() {
    if (_findEmotionDuration > 0 || _collectEmotionDuration > 0) TakePlayerControl();
    SendEvent(ToEvent(_config.FindEmotion));
}

void CollectIngameCutscene::RememberInput() {
    if (!Player.Input.ControlBlockers.Contains(this)) return;
    // Directions held since the start don't count as a press: a player who came running releases them a
    // moment later. If he still holds them after `UninterruptablePeriod`, they interrupt the cutscene.
    const DirectionEnum directions = _input.Direction().Value();
    // Only a direction that wasn't held at the last look is a press: adding up to left counts,
    // letting go of up doesn't.
    _hasPendingInput |= !Contains(_heldDirections, directions);
    _heldDirections = directions;
    const Held<InputCommand> command = _input.Command().Value();
    if (!command || command->IsProcessed() || command->As<EmptyInputCommand>()) return;
    command->KeepAlive();
    _hasPendingInput = true;
}

bool CollectIngameCutscene::TryInterrupt() {
    if (!_config.CanBeInterrupted || _isInterrupted) return false;
    // Must come before the time check, so that a tap after 0.1 seconds is kept and interrupts once
    // 0.4 seconds have passed.
    RememberInput();
    if (TimeSinceStart() <= UninterruptablePeriod) return false;
    if (!_hasPendingInput && _input.Direction().Value() == DirectionEnum::None) return false;
    _isInterrupted = true;
    ReleasePlayerControl();
    return true;
}

void CollectIngameCutscene::ProcessInternal(float, float) {
    bool isInterruptedNow = TryInterrupt();
    if (_stage == Stage::Find) {
        // Cut to the present moment, so that the next line picks the object up in this same frame.
        // Interrupted after 0.6 seconds, the flight ends at 1.45 instead of 2.85.
        if (isInterruptedNow) _findEmotionDuration = std::min(_findEmotionDuration, TimeSinceStart());
        if (TimeSinceStart() >= _findEmotionDuration) PickUp();
    } else if (_stage == Stage::PickUp) {
        // Checked before `Collect`, so that a long frame which skips past both times still reports
        // the object.
        if (TimeSinceStart() >= _findEmotionDuration + FlyDuration) NotifyCollected();
        if (TimeSinceStart() >= CollectEndTime()) Collect();
    } else {
        // The duration counts from `CollectEndTime`: an interruption at 3.35 seconds, with that
        // time at 2.85, leaves 0.5 and stops at once.
        if (isInterruptedNow)
            _collectEmotionDuration = std::min(_collectEmotionDuration, TimeSinceStart() - CollectEndTime());
        if (TimeSinceStart() >= CollectEndTime() + _collectEmotionDuration) Stop();
    }
}

void CollectIngameCutscene::PickUp() {
    _stage = Stage::PickUp;
    // Physics would otherwise keep moving the body against the tween.
    if (_config.CollectableBody) _config.CollectableBody->SetSimulated(false);
    if (_config.Audio) _config.Audio->Event.Next(AudioEventEnum::Collect);
    if (!_config.Collectable) return;
    SceneObject& object = *_config.Collectable;
    Vector3 raisedPosition = object.Position() + Vector3(0, 0.5f, 0);
    float finalAngle = static_cast<float>(Random::Visual().Range(-90, 90));
    // The two appended steps last 0.5 and 0.35 seconds, the same sum that `CollectEndTime` adds,
    // so the object has vanished when `Collect` is due.
    Sequence flight;
    flight.Append(MoveToWorldPosition(object, raisedPosition, FlyDuration).Eased(Ease::OutBack))
        .Join(ScaleTo(object, 1.2f, FlyDuration / 2).Eased(Ease::OutSine))
        .Join(ShakeRotation(object, 10, FlyDuration, {.SwingsPerSecond = 2}))
        .Append(ScaleTo(object, 0, DisappearDuration).Eased(Ease::InBack))
        .Join(RotateTo(object, finalAngle, DisappearDuration).Eased(Ease::InSine));
    _flightTween = std::move(flight);
}

void CollectIngameCutscene::NotifyCollected() {
    if (auto onCollect = std::exchange(_config.OnCollect, nullptr)) onCollect();
}

void CollectIngameCutscene::Collect() {
    _stage = Stage::Collect;
    if (_isInterrupted) return;
    if (_config.CollectEmotion == EmoTypeEnum::None) {
        ReleasePlayerControl();
    } else {
        SendEvent(ToEvent(_config.CollectEmotion));
    }
}

void CollectIngameCutscene::StopInternal() {
    // Finish the flight first, so that it doesn't compete with the scaling below.
    _flightTween.Complete();
    ReleasePlayerControl();
    if (!_config.Collectable) return;
    // Hide the object a moment later, so that its sound can finish.
    constexpr double SoundSeconds = 0.3;
    SceneObject& object = *_config.Collectable;
    ScaleTo(object, 0, SoundSeconds).OnEnd([&object] { object.SetActive(false); }).Detach();
}

}  // namespace Quarro
