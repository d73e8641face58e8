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

// What a parameter must be. In JSON as text: "IsRunning", "!IsRunning", "DigState = 1", "Speed > 0.5".
struct AnimatorCondition {
    enum class Test { IsSet, IsNotSet, Equal, NotEqual, Less, Greater };

    AnimatorKey Name;
    Test What = Test::IsSet;
    float Value = 0;
    // Where the parameter stands in its plan.
    std::size_t Parameter = 0;
};

// A way from some states to another, taken as soon as all its conditions hold. The first open one counts.
struct AnimatorTransition {
    static void Describe(Description<AnimatorTransition>& fields);

    // None: all. It leads back to its own goal only if a trigger asks for that.
    std::vector<AnimatorKey> From;
    std::vector<AnimatorKey> Except;
    AnimatorKey To;
    std::vector<AnimatorCondition> If;
    // Not before the state has played so many rounds of its clip; 1 is the end of the first.
    float After = 0;
    // How long the parts take to find into the new state.
    float Seconds = 0.1f;
    // Begins in the same moment of its round in which the old state is, as from a trot to a run.
    bool KeepsStep = false;

    std::size_t Target = 0;
};

// Something that a state does when an animator enters it. Derive, describe, and register it with
// REGISTER_TYPE(AnimatorAction, ...).
class AnimatorAction {
public:
    static void Describe(Description<AnimatorAction>&) {}
    virtual ~AnimatorAction() = default;
    virtual void OnEntered(Animator& animator) const = 0;
};

struct AnimatorState {
    static void Describe(Description<AnimatorState>& fields);

    AnimatorKey Name;
    // None: what lies below stays as it is.
    std::shared_ptr<Engine::Clip> Clip;
    float Speed = 1;
    // A float parameter that the speed is multiplied by.
    AnimatorKey SpeedBy;
    std::vector<std::unique_ptr<AnimatorAction>> OnEnter;

    // Those of its layer that lead away from here.
    std::vector<const AnimatorTransition*> Ways;
};

// States of which one is on at a time, the first one at the start. Clips of later layers lie over those of
// earlier ones.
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
//                 {"Name": "Run", "Clip": "animations/Run", "SpeedBy": "Speed"},
//                 {"Name": "Jump", "Clip": "animations/Jump"}
//             ],
//             "Transitions": [
//                 {"To": "Jump", "If": ["Jump"], "Seconds": 0.05},
//                 {"From": ["Jump"], "To": "Stand", "After": 1},
//                 {"From": ["Stand"], "To": "Run", "If": ["IsRunning"]},
//                 {"From": ["Run"], "To": "Stand", "If": ["!IsRunning"]}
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

    // Turns names into places. Throws a `DataError` for one that is not there.
    void Connect();

private:
    void Connect(AnimatorLayer& layer, AnimatorTransition& transition) const;

    // By the number of their name.
    std::vector<std::size_t> _places;
};

template <>
struct AssetKind<AnimatorPlan> {
    static constexpr std::string_view Extension = ".json";
    static std::shared_ptr<AnimatorPlan> Load(Assets& assets, const std::string& address);
};

}  // namespace Engine
