#pragma once

#include "engine/animation/AnimatorKey.h"
#include "engine/animation/Clip.h"
#include "engine/base/EnumNames.h"

#include <memory>
#include <string>
#include <vector>

namespace Engine {

class Animator;

// A trigger stays set until a transition has used it.
NAMED_ENUM(AnimatorParameterKind, Bool, Int, Float, Trigger)

struct AnimatorParameter {
    AnimatorKey Name;
    AnimatorParameterKind Kind = AnimatorParameterKind::Bool;
};

// A test of one parameter. In JSON it is text: "IsRunning", "!IsRunning", "DigState = 1", "Speed > 0.5".
struct AnimatorCondition {
    enum class Test { IsSet, IsNotSet, Equal, NotEqual, Less, Greater };

    AnimatorKey Name;
    Test Kind = Test::IsSet;
    float Value = 0;
    // Index of the parameter in the plan.
    std::size_t ParameterIndex = 0;
};

// A switch to another state, made as soon as all its conditions hold and `AfterRounds` have passed. If
// several transitions are possible, the first one is taken.
struct AnimatorTransition {
    static void Describe(Description<AnimatorTransition>& fields);

    // The states that the transition leads from; empty means all.
    std::vector<AnimatorKey> From;
    // Exceptions to `From`.
    std::vector<AnimatorKey> Except;
    // The state that the transition leads to. A state can only lead to itself if there is a trigger among the
    // `Conditions`: without one, the transition could restart the state in every frame.
    AnimatorKey To;
    std::vector<AnimatorCondition> Conditions;
    // How far the old state's clip must have played, in rounds: 1 is the end of the first.
    float AfterRounds = 0;
    // Duration of the blend into the new state.
    float BlendSeconds = 0.1f;
    // Starts the new clip at the old one's current position, so that a trot becomes a run in mid-step.
    bool KeepsClipPosition = false;

    // Index of `To` in its layer.
    std::size_t TargetIndex = 0;
};

// An action that runs when an animator enters a state. Each kind of action is a derived class that describes
// its fields and is registered with `REGISTER_TYPE(AnimatorAction, ...)`.
class AnimatorAction {
public:
    static void Describe(Description<AnimatorAction>&) {}
    virtual ~AnimatorAction() = default;
    virtual void OnEntered(Animator& animator) const = 0;
};

struct AnimatorState {
    static void Describe(Description<AnimatorState>& fields);

    AnimatorKey Name;
    // Null lets earlier layers show through.
    std::shared_ptr<Engine::Clip> Clip;
    float Speed = 1;
    // A float parameter that the speed is multiplied by.
    AnimatorKey SpeedParameter;
    std::vector<std::unique_ptr<AnimatorAction>> OnEnter;

    // Pointers into the layer's `Transitions`, set by `AnimatorPlan::Connect`.
    std::vector<const AnimatorTransition*> OutgoingTransitions;
};

// A set of states, one of which is active at a time, beginning with the first. Clips of later layers override
// those of earlier ones.
struct AnimatorLayer {
    static void Describe(Description<AnimatorLayer>& fields);

    std::string Name;
    std::vector<AnimatorState> States;
    std::vector<AnimatorTransition> Transitions;
};

// Which clips an animator plays, and when. In JSON:
//
//     {
//         "Parameters": {"IsRunning": "Bool", "Speed": "Float", "Jump": "Trigger"},
//         "Layers": [{
//             "Name": "Body",
//             "States": [
//                 {"Name": "Stand", "Clip": "animations/Stand"},
//                 {"Name": "Run", "Clip": "animations/Run", "SpeedParameter": "Speed"},
//                 {"Name": "Jump", "Clip": "animations/Jump"}
//             ],
//             "Transitions": [
//                 {"To": "Jump", "Conditions": ["Jump"], "BlendSeconds": 0.05},
//                 {"From": ["Jump"], "To": "Stand", "AfterRounds": 1},
//                 {"From": ["Stand"], "To": "Run", "Conditions": ["IsRunning"]},
//                 {"From": ["Run"], "To": "Stand", "Conditions": ["!IsRunning"]}
//             ]
//         }]
//     }
class AnimatorPlan {
public:
    static void Describe(Description<AnimatorPlan>& fields);

    std::vector<AnimatorParameter> Parameters;
    std::vector<AnimatorLayer> Layers;

    static constexpr std::size_t None = ~std::size_t{0};
    std::size_t FindParameter(AnimatorKey name) const;
    static std::size_t FindState(const AnimatorLayer& layer, AnimatorKey name);

    // Resolves names to indices, and gives each state pointers to its outgoing transitions. So `Transitions`
    // mustn't change afterwards. Throws a `DataError` for an unknown name or a layer without states. Call
    // this once for a plan made in code; those loaded as assets are already connected.
    void Connect();

private:
    void Connect(AnimatorLayer& layer, AnimatorTransition& transition) const;

    // Maps the `Id` of a parameter's key to its index in `Parameters`, or to `None`.
    std::vector<std::size_t> _parameterIndexById;
};

template <>
struct AssetLoader<AnimatorPlan> {
    static constexpr std::string_view Extension = ".json";
    static std::shared_ptr<AnimatorPlan> Load(Assets& assets, const std::string& address);
};

}  // namespace Engine
