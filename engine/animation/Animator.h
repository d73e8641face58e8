#pragma once

#include "engine/animation/AnimatorPlan.h"
#include "engine/animation/ClipPlay.h"
#include "engine/flow/Clocks.h"
#include "engine/flow/Subject.h"
#include "engine/scene/ComponentType.h"

#include <memory>
#include <vector>

namespace Engine {

// Plays the clips of a plan on its object and those below it, as its parameters ask. Beside a `Figure` it
// moves that, with its skins.
//
//     static const AnimatorKey Jump("Jump");
//     _animator->SetTrigger(Jump);
//
// All that is set counts from the same frame on.
class Animator : public ComponentOf<Animator> {
public:
    static void Describe(Description<Animator>& fields);

    std::shared_ptr<const AnimatorPlan> Plan;
    // Goes on while the game is paused.
    bool InRealTime = false;
    // Off: switched off and on again, it begins anew.
    bool KeepsState = false;

    // --- Parameters. One that the plan lacks is told to the log, once ---
    void SetBool(AnimatorKey name, bool value) { Set(name, value); }
    void SetInt(AnimatorKey name, int value) { Set(name, static_cast<float>(value)); }
    void SetFloat(AnimatorKey name, float value) { Set(name, value); }
    void SetTrigger(AnimatorKey name) { Set(name, 1); }
    void ResetTrigger(AnimatorKey name) { Set(name, 0); }
    float Get(AnimatorKey name) const;

    // --- States ---
    std::size_t LayerCount() const { return _layers.size(); }
    AnimatorKey State(std::size_t layer = 0) const;
    // Rounds of its clip since the state began: 0.5 is the middle of the first.
    double Rounds(std::size_t layer = 0) const { return _layers[layer].Play.Rounds(); }
    // Goes to a state at once, in the first layer that has it. False if there is none.
    bool Play(AnimatorKey state, double rounds = 0);

    // The events of its clips.
    Subject<ClipEvent> Events;

    void OnCreated() override;
    void OnDisabled() override;
    void OnLateFrame() override;

private:
    friend class Figure;
    struct Layer {
        std::size_t State = 0;
        ClipPlay Play;
        bool IsEntered = false;
    };

    void Set(AnimatorKey name, float value);
    // Every layer in its first state.
    void Reset();
    void MoveOn();
    void MoveOn(std::size_t layer, float seconds);
    bool IsOpen(const AnimatorTransition& way, const Layer& layer) const;
    bool Holds(const AnimatorCondition& condition) const;
    void Enter(std::size_t layer, std::size_t state, float seconds, double rounds);
    float Delta() const { return Clocks::Current().Delta(InRealTime ? TimeKind::Real : TimeKind::Game); }

    // Its own, or its figure's.
    Pose* _pose = nullptr;
    std::unique_ptr<Pose> _ownPose;
    std::vector<float> _values;
    std::vector<Layer> _layers;
    std::vector<std::size_t> _usedTriggers;
    mutable std::vector<AnimatorKey> _missing;
};

}  // namespace Engine
