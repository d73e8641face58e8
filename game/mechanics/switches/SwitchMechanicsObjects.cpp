#include "game/mechanics/switches/SwitchMechanicsObjects.h"

#include "engine/base/Format.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/log/Log.h"
#include "game/app/tools/SceneObjectTweenExtensions.h"
#include "game/content/objects/ObjectParameterKinds.h"
#include "game/content/tiles/CTile.h"
#include "game/mechanics/MechanicsContextModel.h"

#include <cmath>

namespace Quarro {

REGISTER_COMPONENT(ToggleSwitchMechanicsObject);
REGISTER_COMPONENT(DelaySwitchMechanicsObject);

void SwitchMechanicsObjectBase::Describe(Description<SwitchMechanicsObjectBase>& fields) {
    fields.Include<ColouredMechanicsObject>()
        .Require("InteractiveZone", &SwitchMechanicsObjectBase::InteractiveZone)
        .Add("Lever", &SwitchMechanicsObjectBase::Lever)
        .Add("LeverAngle", &SwitchMechanicsObjectBase::LeverAngle);
}

void SwitchMechanicsObjectBase::ConfigureInternal() {
    InitColour();
    Contract()
        .Simulating.Subscribe([this](bool isSimulating) { InteractiveZone->IsInteractive.Set(isSimulating); })
        .AddTo(UntilDestroyed);
    InteractiveZone->Interact
        .Subscribe([this] {
            Hear(AudioEventEnum::Switch);
            Switch();
        })
        .AddTo(UntilDestroyed);
    SetState(0);
}

void SwitchMechanicsObjectBase::SetState(float state) {
    _state = state;
    if (Lever) Lever->SetLocalRotation(LeverAngle * (1 - 2 * state));
}

void SwitchMechanicsObjectBase::ProcessNeighbours(const GetTile& getTile) {
    MechanicsSceneObject::ProcessNeighbours(getTile);
    getTile(GridPosition.Value()).MakeEmpty();
}

void ToggleSwitchMechanicsObject::Switch() {
    Corvane::SDK::Core::Log::Info(Format("Switch {0} triggered", Index()));
    Context().Publish<StatelessSwitchEvent>(Ref<MechanicsSceneObject>(*this), Index());
    SetState(State() > 0 ? 0.0f : 1.0f);
}

void DelaySwitchMechanicsObject::Describe(Description<DelaySwitchMechanicsObject>& fields) {
    fields.Include<SwitchMechanicsObjectBase>()
        .Add("TimerBase", &DelaySwitchMechanicsObject::TimerBase)
        .Add("TimerText", &DelaySwitchMechanicsObject::TimerText);
}

void DelaySwitchMechanicsObject::ConfigureInternal() {
    ObjectParameterConstraints range;
    range.EditorType = ParameterEditorTypeEnum::FloatRange;
    range.Add(ConstraintNames::Min, 1);
    range.Add(ConstraintNames::Max, 10);
    range.Add(ConstraintNames::Step, 0.1f);
    if (TimerBase) TimerBase->SetLocalScale({});
    SwitchMechanicsObjectBase::ConfigureInternal();
    AddParameter<FloatObjectParameter>("Delay", FloatObjectParameter::Serialize(3), std::move(range))
        .FloatValue.Subscribe([this](float delay) { _delay = delay; })
        .AddTo(UntilDestroyed);
}

Tween DelaySwitchMechanicsObject::MoveTo(float state, float seconds) {
    return Animate([this] { return State(); }, [this](float now) { SetState(now); }, state, seconds)
        .For(*this);
}

void DelaySwitchMechanicsObject::Switch() {
    constexpr float SecondsToRise = 0.25f;
    _move = MoveTo(1, (1 - State()) * SecondsToRise).OnEnd([this] { CountDown(); });
}

void DelaySwitchMechanicsObject::CountDown() {
    Context().Publish<BinarySwitchEvent>(Ref<MechanicsSceneObject>(*this), Index(), true);
    _move = MoveTo(0, _delay).Eased(Ease::Linear).OnEnd([this] {
        Context().Publish<BinarySwitchEvent>(Ref<MechanicsSceneObject>(*this), Index(), false);
    });
}

void DelaySwitchMechanicsObject::SetState(float state) {
    const bool wasOn = State() > 0, isOn = state > 0;
    SwitchMechanicsObjectBase::SetState(state);
    if (!TimerBase || !TimerText) return;
    if (isOn && !wasOn) Extensions::EaseOutShow(*TimerBase).Detach();
    if (!isOn && wasOn) Extensions::EaseInHide(*TimerBase).Detach();
    TimerText->Text = Format("{0:00}", static_cast<int>(std::ceil(_delay * state)));
}

}  // namespace Quarro
