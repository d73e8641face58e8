/*
 * Turns events of the player, the mechanics, the boosts and the UI into vibrations. `Construct`
 * subscribes to the models that it is given, and the handlers choose a vibration by the type of
 * the event. Character and UI events go straight to `Vibrate`, while mechanics events and boost
 * explosions pass through `VibrateOnImpact`, which weakens distant ones. All paths end in
 * `Vibrate`, which checks `_isHapticOn`.
 */
#include "game/level/play/HapticManager.h"

#include "engine/flow/Operators.h"
#include "game/app/StreamOperators.h"
#include "game/level/BoostContextModel.h"
#include "game/mechanics/MechanicsContextModel.h"
#include "game/player/CharacterEvents.h"
#include "game/player/PlayerModel.h"
#include "game/ui/events/UiEventsModel.h"

#include <stdexcept>

namespace Quarro {

using EventPointer = std::shared_ptr<const ICharacterEvent>;

void HapticManager::Construct(SettingsPromise& settings, Vibration& vibration, PlayerModel* player,
                              MechanicsContextModel* mechanics, BoostContextModel* boosts,
                              UiEventsModel* ui) {
    _vibration = &vibration;
    _player = player;
    // Runs in the background, so `Construct` doesn't wait for the settings. Until they arrive,
    // `_isHapticOn` stays false and `Vibrate` does nothing.
    _disposables.Run(FollowSettings(settings), "following the vibration setting");
    if (player) FollowCharacterEvents(*player);
    if (mechanics) {
        mechanics->Events
            .Subscribe(
                [this](const std::shared_ptr<const IMechanicsEvent>& event) { OnMechanicsEvent(*event); })
            .AddTo(_disposables);
    }
    if (boosts) {
        boosts->ObserveEvents<ExplosionBoostEvent>()
            .Subscribe([this](const std::shared_ptr<const ExplosionBoostEvent>& event) {
                VibrateOnImpact(ImpactEnum::Heavy, event.get());
            })
            .AddTo(_disposables);
    }
    if (ui) ui->Events.Subscribe([this](const IUiEvent* event) { OnUiEvent(*event); }).AddTo(_disposables);
}

// Takes the promise by value, so that the coroutine has its own copy after `Construct` has
// returned.
Task<> HapticManager::FollowSettings(SettingsPromise settings) {
    SettingsModel* model = co_await settings;
    Subscribe(model->IsHapticOn, _isHapticOn).AddTo(_disposables);
}

void HapticManager::FollowCharacterEvents(PlayerModel& player) {
    // While Pelko tries to dig something that can't be dug, each fixed step sends an `UnableToDigEvent`.
    // Vibrate as a warning only if he keeps trying for `WarningDelaySeconds`. A pause of `BurstGapSeconds`
    // cancels the warning.
    constexpr double BurstGapSeconds = 0.05, WarningDelaySeconds = 0.4;
    // Follows the events of the newest character. Null contexts are filtered out before
    // `SwitchLatest`, so losing the character doesn't end the subscription to the previous one;
    // only the next character replaces it.
    auto events =
        player.CharacterContext | WhereNotNull() |
        Select([](const Held<ICharacterContext>& context) { return context->CharacterEvent.AsStream(); }) |
        SwitchLatest();
    auto isUnableToDig = [](const EventPointer& event) {
        return dynamic_cast<const UnableToDigEvent*>(event.get()) != nullptr;
    };
    auto isOtherEvent = [isUnableToDig](const EventPointer& event) { return !isUnableToDig(event); };

    (events | Where(isOtherEvent))
        .Subscribe([this](const EventPointer& event) { OnCharacterEvent(*event); })
        .AddTo(_disposables);
    auto burstStart = events | Where(isUnableToDig) | ThrottleFirstContinuous(BurstGapSeconds);
    burstStart.Subscribe([this] { _isWarningDue = true; }).AddTo(_disposables);
    (burstStart | Later(WarningDelaySeconds))
        .Subscribe([this](const EventPointer& event) {
            // Clears the flag while reading it, so that setting it once gives one warning at most.
            if (std::exchange(_isWarningDue, false)) OnCharacterEvent(*event);
        })
        .AddTo(_disposables);
    (events | Where(isUnableToDig) | Debounce(BurstGapSeconds))
        .Subscribe([this] { _isWarningDue = false; })
        .AddTo(_disposables);
}

// These events happen to the player's own character, so their strength doesn't depend on distance.
// A fall of exactly 4 counts, and one of 3.9 doesn't.
void HapticManager::OnCharacterEvent(const ICharacterEvent& event) {
    constexpr float MinFallHeight = 4;
    if (dynamic_cast<const WoundEvent*>(&event)) Vibrate(VibrationTypeEnum::Failure);
    if (dynamic_cast<const UnableToDigEvent*>(&event)) Vibrate(VibrationTypeEnum::Warning);
    auto* landing = dynamic_cast<const LandEvent*>(&event);
    if (landing && landing->Height >= MinFallHeight) Vibrate(VibrationTypeEnum::MediumImpact);
}

void HapticManager::OnMechanicsEvent(const IMechanicsEvent& event) {
    constexpr float MinFallHeight = 0.5f, MinHitVelocity = 1;
    // Null if the event has no position. `VibrateOnImpact` then uses the full strength.
    auto* source = dynamic_cast<const ISpatialEvent*>(&event);
    auto* fall = dynamic_cast<const FallEvent*>(&event);
    auto* hit = dynamic_cast<const WallHitEvent*>(&event);
    if (dynamic_cast<const ExplosionEvent*>(&event))
        VibrateOnImpact(ImpactEnum::Heavy, source);
    else if ((fall && fall->Height >= MinFallHeight) || (hit && hit->Velocity >= MinHitVelocity))
        VibrateOnImpact(ImpactEnum::Medium, source);
}

void HapticManager::OnUiEvent(const IUiEvent& event) {
    auto* click = dynamic_cast<const ClickEvent*>(&event);
    auto* vibrationSwitch = dynamic_cast<const SwitchVibrationEvent*>(&event);
    if (click) Vibrate(click->IsActive ? VibrationTypeEnum::LightImpact : VibrationTypeEnum::MediumImpact);
    // Lets the player feel that vibration is on. The call still goes through `_isHapticOn`, so the
    // setting must have changed before this event arrives.
    if (vibrationSwitch && vibrationSwitch->IsOn) Vibrate(VibrationTypeEnum::MediumImpact);
}

void HapticManager::VibrateOnImpact(ImpactEnum impact, const ISpatialEvent* source) {
    // Without a source or a player, the distance is 0, which never weakens the impact. With both,
    // a medium impact 7 cells away becomes a light one, and a light one becomes `None` and is
    // dropped below.
    float distance = source && _player ? Distance(source->Position, _player->Position.Value()) : 0;
    VibrationTypeEnum type = ImpactToHapticType(ReduceImpactByDistance(impact, distance));
    if (type != VibrationTypeEnum::None) Vibrate(type);
}

void HapticManager::Vibrate(VibrationTypeEnum type) {
    if (_isHapticOn.Value()) _vibration->Vibrate(type);
}

// Weakens by one step however far away the impact is: a heavy one stays heavy at 4.9 cells, and is
// medium at 5 as well as at 50. The subtraction needs the values of `ImpactEnum` to stay
// consecutive and in order of strength. The check for `None` keeps 0 from becoming -1.
ImpactEnum HapticManager::ReduceImpactByDistance(ImpactEnum impact, float distance) {
    if (distance < VibrationFadeDistance || impact == ImpactEnum::None) return impact;
    return static_cast<ImpactEnum>(static_cast<int>(impact) - 1);
}

VibrationTypeEnum HapticManager::ImpactToHapticType(ImpactEnum impact) {
    switch (impact) {
        case ImpactEnum::None:
            return VibrationTypeEnum::None;
        case ImpactEnum::Light:
            return VibrationTypeEnum::LightImpact;
        case ImpactEnum::Medium:
            return VibrationTypeEnum::MediumImpact;
        case ImpactEnum::Heavy:
            return VibrationTypeEnum::HeavyImpact;
    }
    // Reached only by a number that matches none of the enum's values.
    throw std::out_of_range("impact");
}

}  // namespace Quarro
