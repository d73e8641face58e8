#pragma once

#include "engine/animation/AnimatorPlan.h"
#include "engine/animation/ClipPlayback.h"
#include "engine/flow/Clocks.h"
#include "engine/flow/Subject.h"
#include "engine/scene/ComponentType.h"

#include <memory>
#include <vector>

namespace Engine {

// Plays the clips of an `AnimatorPlan` on its object and all descendants, driven by parameters. If the object
// also has a `Figure`, the clips move that figure and show its current skin.
//
//     static const AnimatorKey Jump("Jump");
//     _animator->SetTrigger(Jump);
//
// Parameters set before `OnLateFrame` take effect in the same frame.
class Animator : public ComponentOf<Animator> {
public:
    static void Describe(Description<Animator>& fields);

    // Must be set before `OnCreated`, and not changed afterwards.
    std::shared_ptr<const AnimatorPlan> Plan;
    // Keeps playing while the game is paused.
    bool InRealTime = false;
    // If false, disabling the animator resets its parameters and states.
    bool KeepsState = false;

    // --- Parameters. Setting an unknown one is logged once; getting it returns 0 ---
    void SetBool(AnimatorKey name, bool value) { Set(name, value); }
    void SetInt(AnimatorKey name, int value) { Set(name, static_cast<float>(value)); }
    void SetFloat(AnimatorKey name, float value) { Set(name, value); }
    void SetTrigger(AnimatorKey name) { Set(name, 1); }
    void ResetTrigger(AnimatorKey name) { Set(name, 0); }
    float Get(AnimatorKey name) const;

    // --- States ---
    std::size_t LayerCount() const { return _layers.size(); }
    AnimatorKey State(std::size_t layer = 0) const;
    // 0.5 is halfway through the first round of the state's clip. The layer must exist.
    double PositionInRounds(std::size_t layer = 0) const {
        return _layers[layer].Playback.PositionInRounds();
    }
    // Jumps to a state in the first layer that has it, and to this position in the state's clip. Returns
    // false if no layer has the state.
    bool Play(AnimatorKey state, double positionInRounds = 0);

    // Sent when a clip, playing forwards, passes one of its events.
    Subject<ClipEvent> Events;

    void OnCreated() override;
    void OnDisabled() override;
    void OnLateFrame() override;

private:
    friend class Figure;
    struct Layer {
        std::size_t State = 0;
        ClipPlayback Playback;
        bool HasJustEntered = false;
    };

    void Set(AnimatorKey name, float value);
    // Puts every layer into its first state.
    void Reset();
    void UpdatePose();
    void AdvanceLayer(std::size_t layer, float seconds);
    bool CanTake(const AnimatorTransition& transition, const Layer& layer) const;
    bool IsMet(const AnimatorCondition& condition) const;
    void Enter(std::size_t layer, std::size_t state, float blendSeconds, double positionInRounds);
    float Delta() const { return Clocks::Current().Delta(InRealTime ? TimeKind::Real : TimeKind::Game); }

    // `_ownPose`, or the pose of the figure on the same object.
    Pose* _pose = nullptr;
    std::unique_ptr<Pose> _ownPose;
    std::vector<float> _parameterValues;
    std::vector<Layer> _layers;
    std::vector<std::size_t> _usedTriggers;
    mutable std::vector<AnimatorKey> _unknownParameters;
};

}  // namespace Engine
