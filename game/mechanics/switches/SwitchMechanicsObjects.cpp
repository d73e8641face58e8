/*
 * Turns a pull in the interactive zone into an event for the objects of the same colour. The
 * shared base handles the zone, the place where Pelko stands and the lever's pose, and leaves
 * `Switch` to the two kinds of switch. The lever publishes one event without an on/off value and
 * flips its state at once. The timed switch instead animates its state up to 1, publishes "on",
 * lets the state run down to 0 and publishes "off". Both go through `SetState`, which keeps the
 * lever, and the clock if there is one, in step with the state.
 */
#include "game/mechanics/switches/SwitchMechanicsObjects.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/base/Format.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/log/Log.h"
#include "game/app/tools/SceneObjectTweenExtensions.h"
#include "game/content/objects/ObjectParameterKinds.h"
#include "game/content/tiles/CTile.h"
#include "game/mechanics/MechanicsContextModel.h"
#include "game/player/PlayerModel.h"

#include <algorithm>
#include <cmath>

namespace Quarro {

REGISTER_COMPONENT(ToggleSwitchMechanicsObject);
REGISTER_COMPONENT(DelaySwitchMechanicsObject);

void SwitchMechanicsObjectBase::Describe(Description<SwitchMechanicsObjectBase>& fields) {
    fields.Include<ColorLinkedMechanicsObject>()
        .Require("InteractiveZone", &SwitchMechanicsObjectBase::InteractiveZone)
        .Add("Lever", &SwitchMechanicsObjectBase::Lever)
        .Add("LeverAngle", &SwitchMechanicsObjectBase::LeverAngle);
}

void SwitchMechanicsObjectBase::ConfigureInternal() {
    AddColorParameter();
    Contract()
        .Simulating.Subscribe([this](bool isSimulating) { InteractiveZone->IsInteractive.Set(isSimulating); })
        .AddTo(UntilDestroyed);
    InteractiveZone->Interact
        .Subscribe([this] {
            PlaySound(AudioEventEnum::Switch);
            _player->CharacterContext.Value()->CharacterEvent.Next(PullLeverEvent::Cached());
            Switch();
        })
        .AddTo(UntilDestroyed);
    _player->Position.Subscribe([this](Vector2 pelkoPosition) { UpdateTargetPoint(pelkoPosition); })
        .AddTo(UntilDestroyed);
    // Puts the lever in its off pose. The call is virtual, so in a timed switch it also resets the
    // clock's text.
    SetState(0);
}

void SwitchMechanicsObjectBase::UpdateTargetPoint(Vector2 pelkoPosition) {
    // Far enough from the lever that Pelko doesn't hide it, but near enough that a box in the next cell
    // leaves him room.
    constexpr float MinDistance = 0.32f;
    const float offset = pelkoPosition.X - Position().Value().X;
    const bool isOnLeft = offset < 0;
    const float maxDistance = isOnLeft ? _maxDistanceLeft : _maxDistanceRight;
    // `std::clamp` needs a lower bound that isn't above the upper one, hence the inner `min`. With
    // 0.45 of room, an offset of 0.1 becomes 0.32; beside a wall, both bounds are 0.2, so the
    // result is 0.2.
    const float distance = std::clamp(std::abs(offset), std::min(MinDistance, maxDistance), maxDistance);
    InteractiveZone->Direction = isOnLeft ? LookDirection::Right : LookDirection::Left;
    if (InteractiveZone->TargetPoint)
        InteractiveZone->TargetPoint->SetLocalPosition({isOnLeft ? -distance : distance, 0});
}

void SwitchMechanicsObjectBase::SetState(float state) {
    _state = state;
    // Maps the state from 0..1 to an angle from `LeverAngle` to its negative. With 29 degrees,
    // state 0 gives 29, 0.5 gives 0 (upright) and 1 gives -29.
    if (Lever) LeanLeverTo(LeverAngle * (1 - 2 * state));
}

void SwitchMechanicsObjectBase::ProcessNeighbours(const GetTile& getTile) {
    // At `MaxDistance`, Pelko's snout is at the handle. A wall beside the lever leaves him less room.
    constexpr float MaxDistance = 0.45f, MaxDistanceAtWall = 0.2f;
    MechanicsSceneObject::ProcessNeighbours(getTile);
    const Vector2 position = GridPosition.Value();
    getTile(position).MakeEmpty();
    auto maxDistance = [&](Vector2 direction) {
        return getTile(position + direction).IsDestroyStates.Value() ? MaxDistance : MaxDistanceAtWall;
    };
    // These stay 0 until the neighbours have been processed. New values take effect at the next
    // update of Pelko's position, since the target point isn't recomputed here.
    _maxDistanceLeft = maxDistance(-Vector2::Right());
    _maxDistanceRight = maxDistance(Vector2::Right());
}

void ToggleSwitchMechanicsObject::Switch() {
    Corvane::SDK::Core::Log::Info(Format("Switch {0} triggered", Index()));
    Context().Publish<StatelessSwitchEvent>(Ref<MechanicsSceneObject>(*this), Index());
    // The state jumps straight to its new value and just the lever's angle is animated, so a
    // second pull during the animation still flips the state correctly.
    SetState(State() > 0 ? 0.0f : 1.0f);
}

void ToggleSwitchMechanicsObject::LeanLeverTo(float angle) {
    constexpr double Seconds = 0.3;
    _leverTween = RotateTo(*Lever, angle, Seconds).Eased(Ease::OutBack);
}

void DelaySwitchMechanicsObject::Describe(Description<DelaySwitchMechanicsObject>& fields) {
    fields.Include<SwitchMechanicsObjectBase>()
        .Add("TimerBase", &DelaySwitchMechanicsObject::TimerBase)
        .Add("TimerText", &DelaySwitchMechanicsObject::TimerText);
}

void DelaySwitchMechanicsObject::ConfigureInternal() {
    ObjectParameterConstraints constraints;
    constraints.EditorType = ParameterEditorTypeEnum::FloatRange;
    constraints.Add(ConstraintNames::Min, 1);
    constraints.Add(ConstraintNames::Max, 10);
    constraints.Add(ConstraintNames::Step, 0.1f);
    // Hides the clock by scaling it to nothing. `SetState` hides it only on a change from on to
    // off, which the initial `SetState(0)` is not.
    if (TimerBase) TimerBase->SetLocalScale({});
    SwitchMechanicsObjectBase::ConfigureInternal();
    AddParameter<FloatObjectParameter>("Delay", FloatObjectParameter::Serialize(3), std::move(constraints))
        .FloatValue.Subscribe([this](float delay) { _delay = delay; })
        .AddTo(UntilDestroyed);
}

Tween DelaySwitchMechanicsObject::MoveTo(float state, float seconds) {
    // Each step goes through the virtual `SetState`, so the lever and clock follow the tween
    // without animations of their own.
    return Animate([this] { return State(); }, [this](float currentState) { SetState(currentState); }, state,
                   seconds)
        .BoundTo(*this);
}

void DelaySwitchMechanicsObject::Switch() {
    constexpr float SecondsToSwitchOn = 0.25f;
    // The time shrinks with the distance left: from 0 it takes 0.25 seconds, but from 0.6, when
    // pulled again during a countdown, 0.4 * 0.25 = 0.1 seconds. "On" is published only at the
    // end, so receivers can get it twice without an "off" between.
    _stateTween = MoveTo(1, (1 - State()) * SecondsToSwitchOn).OnEnd([this] { TurnOnForDelay(); });
}

void DelaySwitchMechanicsObject::TurnOnForDelay() {
    Context().Publish<BinarySwitchEvent>(Ref<MechanicsSceneObject>(*this), Index(), true);
    // The easing must be linear, because the clock computes the seconds left as `_delay * state`.
    _stateTween = MoveTo(0, _delay).Eased(Ease::Linear).OnEnd([this] {
        Context().Publish<BinarySwitchEvent>(Ref<MechanicsSceneObject>(*this), Index(), false);
    });
}

void DelaySwitchMechanicsObject::SetState(float state) {
    // Read the old state before the base method overwrites it. The clock and thought bubble must
    // change only when the state leaves or reaches 0, not at each step of a tween.
    const bool wasOn = State() > 0, isOn = state > 0;
    SwitchMechanicsObjectBase::SetState(state);
    if (!TimerBase || !TimerText) return;
    if (isOn && !wasOn) Extensions::EaseOutShow(*TimerBase).Detach();
    if (!isOn && wasOn) Extensions::EaseInHide(*TimerBase).Detach();
    if (isOn != wasOn) SetThoughtShown(!isOn);
    // Rounds up, so that the clock reaches 00 only when the state is 0. With a delay of 3, state
    // 0.5 leaves 1.5 seconds and shows 02.
    TimerText->Text = Format("{0:00}", static_cast<int>(std::ceil(_delay * state)));
}

void DelaySwitchMechanicsObject::SetThoughtShown(bool isShown) {
    InteractiveZone->InteractionType =
        isShown ? ExplicitInteractionTypeEnum::Switch : ExplicitInteractionTypeEnum::Default;
    // A zone that is off must stay off, or the lever could be pulled while the level isn't
    // simulating.
    if (!isShown || !InteractiveZone->IsInteractive.Value()) return;
    // Pelko notices the change only when he enters the zone or it is switched on. He may be in it already, so
    // switch it off and on.
    InteractiveZone->IsInteractive.Set(false);
    InteractiveZone->IsInteractive.Set(true);
}

}  // namespace Quarro
