/*
 * Runs one state machine per layer of a plan and applies the active states' clips to a pose.
 * `OnCreated` picks the pose, binds the clips and enters the first states. In each update, every
 * layer advances its clip and may take one transition; then the used triggers are reset, and the
 * layers are applied to the pose in order. `OnLateFrame` starts this only for `_ownPose`; with a
 * figure's pose, it does nothing, and `UpdatePose` has to be called from elsewhere.
 */
#include "engine/animation/Animator.h"

#include "engine/animation/Figure.h"
#include "engine/base/Log.h"
#include "engine/data/AssetField.h"
#include "engine/scene/RegisterComponent.h"

#include <algorithm>

namespace Engine {

REGISTER_COMPONENT(Animator);

void Animator::Describe(Description<Animator>& fields) {
    fields.Add("Plan", &Animator::Plan)
        .Add("InRealTime", &Animator::InRealTime)
        .Add("KeepsState", &Animator::KeepsState);
}

void Animator::OnCreated() {
    // Without a plan, `_pose` stays null and there are no layers, which `OnDisabled`,
    // `OnLateFrame` and `Play` all cope with.
    if (!Plan) return;
    if (auto* figure = Object().Get<Figure>()) {
        _pose = &figure->GetPose();
    } else {
        _ownPose = std::make_unique<Pose>();
        _ownPose->SetRoot(Object());
        _pose = _ownPose.get();
    }
    for (const AnimatorLayer& layer : Plan->Layers) {
        for (const AnimatorState& state : layer.States) {
            if (state.Clip) _pose->Bind(state.Clip);
        }
    }
    _layers.resize(Plan->Layers.size());
    _usedTriggers.reserve(Plan->Parameters.size());
    // Resizing keeps values set before `OnCreated` and adds zeros for the rest.
    _parameterValues.resize(Plan->Parameters.size());
    Reset();
}

void Animator::Reset() {
    for (std::size_t i = 0; i < _layers.size(); ++i) Enter(i, 0, 0, 0);
    _pose->SkipNextBlend();
}

void Animator::OnDisabled() {
    if (!_pose || KeepsState) return;
    std::ranges::fill(_parameterValues, 0.0f);
    Reset();
}

void Animator::Set(AnimatorKey name, float value) {
    std::size_t index = Plan ? Plan->FindParameter(name) : AnimatorPlan::None;
    if (index != AnimatorPlan::None) {
        // Make room first: parameters may be set before `OnCreated` has run.
        _parameterValues.resize(Plan->Parameters.size());
        _parameterValues[index] = value;
    } else if (std::ranges::find(_unknownParameters, name) == _unknownParameters.end()) {
        _unknownParameters.push_back(name);
        Log::Warning("The animator of " + Object().Name() + " has no parameter " + name.Name());
    }
}

float Animator::Get(AnimatorKey name) const {
    std::size_t index = Plan ? Plan->FindParameter(name) : AnimatorPlan::None;
    // This one check covers two cases: an unknown name, because `None` is the largest possible
    // index, and a known one asked for before `_parameterValues` has been sized.
    return index < _parameterValues.size() ? _parameterValues[index] : 0;
}

AnimatorKey Animator::State(std::size_t layer) const {
    return layer < _layers.size() ? Plan->Layers[layer].States[_layers[layer].State].Name : AnimatorKey();
}

// Enters the state without a blend and without testing any conditions. A state that is already
// active starts again.
bool Animator::Play(AnimatorKey state, double positionInRounds) {
    for (std::size_t i = 0; i < _layers.size(); ++i) {
        std::size_t found = AnimatorPlan::FindState(Plan->Layers[i], state);
        if (found == AnimatorPlan::None) continue;
        Enter(i, found, 0, positionInRounds);
        return true;
    }
    return false;
}

void Animator::Enter(std::size_t layer, std::size_t state, float blendSeconds, double positionInRounds) {
    const AnimatorState& to = Plan->Layers[layer].States[state];
    _layers[layer] = {
        state,
        to.Clip ? ClipPlayback(_pose->Bind(to.Clip), to.Clip->Loops, positionInRounds) : ClipPlayback(),
        true};
    _pose->BlendOver(blendSeconds);
}

void Animator::OnLateFrame() {
    if (!_ownPose) return;
    _pose->Begin();
    UpdatePose();
    _pose->Show(Delta());
}

void Animator::UpdatePose() {
    float seconds = Delta();
    for (std::size_t i = 0; i < _layers.size(); ++i) AdvanceLayer(i, seconds);
    // Triggers are reset only now, because one may fire transitions in several layers.
    for (std::size_t trigger : _usedTriggers) _parameterValues[trigger] = 0;
    _usedTriggers.clear();
    // Applied only after all layers have advanced, so a state entered in this update shows at
    // once.
    for (const Layer& layer : _layers) layer.Playback.ApplyTo(*_pose);
}

void Animator::AdvanceLayer(std::size_t index, float seconds) {
    Layer& layer = _layers[index];
    const AnimatorLayer& layerPlan = Plan->Layers[index];
    const AnimatorState& state = layerPlan.States[layer.State];
    // The two factors multiply: a `Speed` of 2 and a parameter of 0.5 give normal speed. A
    // parameter that was never set is 0 and stops the clip.
    float speed = state.Speed * (state.SpeedParameter == AnimatorKey() ? 1 : Get(state.SpeedParameter));
    // Events are delivered before the transitions are tested, so parameters that their receivers
    // set already count in this update.
    layer.Playback.Advance(seconds * speed, [this](const ClipEvent& event) {
        CallEventMethod(event, Object());
        Events.Next(event);
    });
    const auto& transitions = layerPlan.States[layer.State].OutgoingTransitions;
    auto transition =
        std::ranges::find_if(transitions, [&](auto* candidate) { return CanTake(*candidate, layer); });
    if (transition != transitions.end()) {
        // Only note the triggers here. Clearing them now would hide them from the layers that
        // follow.
        for (const AnimatorCondition& condition : (*transition)->Conditions) {
            if (Plan->Parameters[condition.ParameterIndex].Kind == AnimatorParameterKind::Trigger)
                _usedTriggers.push_back(condition.ParameterIndex);
        }
        // The old position is read as an argument, before `Enter` replaces the playback that it
        // comes from.
        Enter(index, (*transition)->TargetIndex, (*transition)->BlendSeconds,
              (*transition)->KeepsClipPosition ? layer.Playback.PositionInRounds() : 0);
    }
    // The flag also covers states entered by `Reset` or `Play` since the last update. It is
    // cleared before the actions run, so if an action enters another state in this layer, that
    // state's own actions run in the next update.
    if (!std::exchange(layer.HasJustEntered, false)) return;
    for (const auto& action : layerPlan.States[layer.State].OnEnter) action->OnEntered(*this);
}

// Without conditions, `AfterRounds` alone decides, since `all_of` is true for an empty list: at 1,
// the transition is refused at position 0.98 and possible at 1.01.
bool Animator::CanTake(const AnimatorTransition& transition, const Layer& layer) const {
    // The position is negative once a clip has played backwards past its start. That mustn't block
    // transitions whose `AfterRounds` is 0.
    return (transition.AfterRounds <= 0 || layer.Playback.PositionInRounds() >= transition.AfterRounds) &&
           std::ranges::all_of(transition.Conditions,
                               [this](const auto& condition) { return IsMet(condition); });
}

bool Animator::IsMet(const AnimatorCondition& condition) const {
    using enum AnimatorCondition::Test;
    float value = _parameterValues[condition.ParameterIndex];
    switch (condition.Kind) {
        case IsSet:
            return value != 0;
        case IsNotSet:
            return value == 0;
        case Equal:
            return value == condition.Value;
        case NotEqual:
            return value != condition.Value;
        case Less:
            return value < condition.Value;
        case Greater:
            return value > condition.Value;
    }
    return false;
}

}  // namespace Engine
