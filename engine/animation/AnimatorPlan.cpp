/*
 * Reads animator plans from JSON and prepares them for fast use while playing. The `FieldKind`
 * specializations and `Describe` methods turn the text into parameters, layers, states and
 * transitions that still refer to each other by name. `Connect` then replaces those names by
 * indices and pointers, and rejects names that don't exist. It handles the parameters first,
 * because checking states and transitions relies on `FindParameter`. `Load` performs both stages,
 * so an asset is either fully connected or fails with a `DataError`.
 */
#include "engine/animation/AnimatorPlan.h"

#include "engine/base/Format.h"
#include "engine/data/AssetField.h"
#include "engine/data/AssetType.h"

#include <algorithm>
#include <charconv>

namespace Engine {

REGISTER_ASSET(AnimatorPlan, "animators");

template <>
struct FieldKind<AnimatorKey> {
    static constexpr std::string_view Name = "text";
    static void Read(AnimatorKey& value, const Json& json, FieldContext&) {
        value = AnimatorKey(json.AsText());
    }
    static void Write(const AnimatorKey& value, Json& json, FieldContext&) { json = value.Name(); }
};

// In JSON, an object that maps names to kinds: {"Jump": "Trigger"}.
template <>
struct FieldKind<std::vector<AnimatorParameter>> {
    static constexpr std::string_view Name = "parameters";
    static void Read(std::vector<AnimatorParameter>& value, const Json& json, FieldContext&) {
        ReadMembers(json, [&](const std::string& name, const Json& kind) {
            value.push_back({AnimatorKey(name), FromJson<AnimatorParameterKind>(kind)});
        });
    }
    static void Write(const std::vector<AnimatorParameter>& value, Json& json, FieldContext&) {
        json = Json::Object{};
        for (const AnimatorParameter& parameter : value)
            json.Add(parameter.Name.Name(), EnumText(parameter.Kind));
    }
};

template <>
struct FieldKind<AnimatorCondition> {
    using Test = AnimatorCondition::Test;
    static constexpr std::string_view Name = "condition";
    // The spaces are part of each sign. "Speed>0.5" therefore contains no operator and is taken as
    // the name of a parameter as a whole, which `Connect` then looks up. They also keep " = " from
    // matching within " != ".
    static constexpr std::pair<std::string_view, Test> Operators[] = {
        {" = ", Test::Equal}, {" != ", Test::NotEqual}, {" < ", Test::Less}, {" > ", Test::Greater}};

    static void Read(AnimatorCondition& value, const Json& json, FieldContext&) {
        std::string_view text = json.AsText();
        // Also sets `Kind` back to `IsSet`, which the check for "!" below relies on.
        value = {};
        for (const auto& [sign, test] : Operators) {
            std::size_t signStart = text.find(sign);
            if (signStart == std::string_view::npos) continue;
            // In "Speed > 0.5", the sign starts at 5, so the number is "0.5" and the name "Speed".
            // The number must reach the end of the text: "0.5x" is an error.
            std::string_view number = text.substr(signStart + sign.size());
            auto [end, error] = std::from_chars(number.data(), number.data() + number.size(), value.Value);
            if (error != std::errc() || end != number.data() + number.size())
                throw DataError("expected a number at the end of \"" + std::string(text) + "\"");
            value.Kind = test;
            text = text.substr(0, signStart);
        }
        // Only a condition without an operator can be negated; otherwise a leading "!" stays part
        // of the name.
        if (value.Kind == Test::IsSet && text.starts_with('!')) {
            value.Kind = Test::IsNotSet;
            text.remove_prefix(1);
        }
        value.Name = AnimatorKey(text);
    }
    static void Write(const AnimatorCondition& value, Json& json, FieldContext&) {
        std::string text = (value.Kind == Test::IsNotSet ? "!" : "") + value.Name.Name();
        for (const auto& [sign, test] : Operators) {
            if (test == value.Kind) text += std::string(sign) + NumberText(value.Value);
        }
        json = text;
    }
};

// `TargetIndex` isn't listed, because `Connect` derives it from `To`.
void AnimatorTransition::Describe(Description<AnimatorTransition>& fields) {
    fields.Add("From", &AnimatorTransition::From)
        .Add("Except", &AnimatorTransition::Except)
        .Add("To", &AnimatorTransition::To)
        .Add("Conditions", &AnimatorTransition::Conditions)
        .Add("AfterRounds", &AnimatorTransition::AfterRounds)
        .Add("BlendSeconds", &AnimatorTransition::BlendSeconds)
        .Add("KeepsClipPosition", &AnimatorTransition::KeepsClipPosition);
}

void AnimatorState::Describe(Description<AnimatorState>& fields) {
    fields.Add("Name", &AnimatorState::Name)
        .Add("Clip", &AnimatorState::Clip)
        .Add("Speed", &AnimatorState::Speed)
        .Add("SpeedParameter", &AnimatorState::SpeedParameter)
        .Add("OnEnter", &AnimatorState::OnEnter);
}

void AnimatorLayer::Describe(Description<AnimatorLayer>& fields) {
    fields.Add("Name", &AnimatorLayer::Name)
        .Add("States", &AnimatorLayer::States)
        .Add("Transitions", &AnimatorLayer::Transitions);
}

void AnimatorPlan::Describe(Description<AnimatorPlan>& fields) {
    fields.Add("Parameters", &AnimatorPlan::Parameters).Add("Layers", &AnimatorPlan::Layers);
}

std::size_t AnimatorPlan::FindParameter(AnimatorKey name) const {
    auto id = static_cast<std::size_t>(name.Id());
    // Ids are shared by all animators, so a key made for another plan may lie past the end of this
    // table or in one of its gaps.
    return id < _parameterIndexById.size() ? _parameterIndexById[id] : None;
}

std::size_t AnimatorPlan::FindState(const AnimatorLayer& layer, AnimatorKey name) {
    for (std::size_t i = 0; i < layer.States.size(); ++i) {
        if (layer.States[i].Name == name) return i;
    }
    return None;
}

void AnimatorPlan::Connect() {
    for (std::size_t i = 0; i < Parameters.size(); ++i) {
        auto id = static_cast<std::size_t>(Parameters[i].Name.Id());
        // The table is indexed by id and may have gaps: parameters with the ids 3 and 7 need 8
        // entries, of which the other 6 remain `None`.
        if (_parameterIndexById.size() <= id) _parameterIndexById.resize(id + 1, None);
        _parameterIndexById[id] = i;
    }
    for (AnimatorLayer& layer : Layers) {
        // `Animator::Reset` enters state 0 of every layer without checking that it exists.
        if (layer.States.empty()) throw DataError("layer " + layer.Name + " has no states");
        for (const AnimatorState& state : layer.States) {
            // While playing, an unknown parameter would just read as 0 and freeze the clip, so it
            // is reported here.
            if (state.SpeedParameter != AnimatorKey() && FindParameter(state.SpeedParameter) == None)
                throw DataError("there is no parameter " + state.SpeedParameter.Name());
        }
        // Going through the transitions in order gives each state its list in the same order,
        // which decides which one is taken first.
        for (AnimatorTransition& transition : layer.Transitions) Connect(layer, transition);
    }
}

void AnimatorPlan::Connect(AnimatorLayer& layer, AnimatorTransition& transition) const {
    auto find = [&](AnimatorKey name) {
        std::size_t found = FindState(layer, name);
        if (found == None) throw DataError("layer " + layer.Name + " has no state " + name.Name());
        return found;
    };
    transition.TargetIndex = find(transition.To);
    // An empty `From` marks all states. `Except` is applied last, so it wins over `From`: with the
    // states Stand, Run and Jump, an empty `From` and Jump in `Except` leave Stand and Run.
    std::vector<bool> isSource(layer.States.size(), transition.From.empty());
    for (AnimatorKey name : transition.From) isSource[find(name)] = true;
    for (AnimatorKey name : transition.Except) isSource[find(name)] = false;
    bool hasTrigger = false;
    for (AnimatorCondition& condition : transition.Conditions) {
        condition.ParameterIndex = FindParameter(condition.Name);
        if (condition.ParameterIndex == None)
            throw DataError("there is no parameter " + condition.Name.Name());
        hasTrigger |= Parameters[condition.ParameterIndex].Kind == AnimatorParameterKind::Trigger;
    }
    // With a trigger, a transition to Jump from all of Stand, Run and Jump is added to all three,
    // so Jump can restart itself. Without one, Jump is skipped silently, even if `From` names it.
    for (std::size_t i = 0; i < isSource.size(); ++i) {
        if (isSource[i] && (i != transition.TargetIndex || hasTrigger))
            layer.States[i].OutgoingTransitions.push_back(&transition);
    }
}

std::shared_ptr<AnimatorPlan> AssetLoader<AnimatorPlan>::Load(Assets& assets, const std::string& address) {
    std::shared_ptr<AnimatorPlan> plan = ReadAsset<AnimatorPlan>(assets, address);
    try {
        plan->Connect();
    } catch (DataError& error) {
        // `Connect` doesn't know which file the plan came from, so the path is added here. `throw`
        // passes on the same, changed error.
        error.PrependFile(assets.PathOf(address, Extension));
        throw;
    }
    return plan;
}

}  // namespace Engine
