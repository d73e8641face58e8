#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Property.h"
#include "engine/flow/Task.h"
#include "game/audio/Vibration.h"
#include "game/ui/settings/SettingsModel.h"

namespace Quarro {

class BoostContextModel;
class IBoostEvent;
class ICharacterEvent;
class IMechanicsEvent;
class ISpatialEvent;
class IUiEvent;
class MechanicsContextModel;
class PlayerModel;
class UiEventsModel;

NAMED_ENUM(ImpactEnum, None = 0, Light = 1, Medium = 2, Heavy = 3)

// Vibrates the device on some events in a level, if the player has switched that on. One per level scene.
class HapticManager {
public:
    static constexpr float VibrationFadeDistance = 5;

    // The pointers may be null: events of missing models cause no vibration.
    void Construct(SettingsPromise& settings, Vibration& vibration, PlayerModel* player,
                   MechanicsContextModel* mechanics, BoostContextModel* boosts, UiEventsModel* ui);

    // Does nothing if the player has switched vibration off.
    void Vibrate(VibrationTypeEnum type);
    // Returns the impact, made one step weaker if it is `VibrationFadeDistance` cells away or more.
    static ImpactEnum ReduceImpactByDistance(ImpactEnum impact, float distance);
    static VibrationTypeEnum ImpactToHapticType(ImpactEnum impact);

private:
    Task<> FollowSettings(SettingsPromise settings);
    void FollowCharacterEvents(PlayerModel& player);
    void OnCharacterEvent(const ICharacterEvent& event);
    void OnMechanicsEvent(const IMechanicsEvent& event);
    void OnUiEvent(const IUiEvent& event);
    void VibrateOnImpact(ImpactEnum impact, const ISpatialEvent* source);

    Vibration* _vibration = nullptr;
    PlayerModel* _player = nullptr;
    Property<bool> _isHapticOn{false};
    bool _isWarningDue = false;
    Disposables _disposables;
};

}  // namespace Quarro
