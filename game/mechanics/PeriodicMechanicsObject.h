#pragma once

#include "engine/animation/Animator.h"
#include "engine/flow/Task.h"
#include "game/audio/AudioDirector.h"
#include "game/mechanics/MechanicsSceneObject.h"

namespace Quarro {

// Base of mechanics that keep appearing and disappearing once the level has started. Removes the tile in its
// cell.
class PeriodicMechanicsObject : public ComponentOf<PeriodicMechanicsObject, MechanicsSceneObject> {
public:
    static void Describe(Description<PeriodicMechanicsObject>& fields);

    Ref<Engine::Animator> Animator;
    Ref<Quarro::AudioDirector> AudioDirector;
    // Seconds from the start of its animation until `SetPresent` is called. They count towards the "Show
    // Duration" and "Hide Duration" that a level sets.
    float ShowDelay = 0.2f;
    float HideDelay = 0.2f;
    // Seconds from the start of the animation until its sound plays.
    float ShowAudioDelay = 0;
    float HideAudioDelay = 0;

    // The value last passed to `SetPresent`, so still true for `HideDelay` after it starts to disappear.
    bool IsPresent() const { return _isPresent; }

    void ProcessNeighbours(const GetTile& getTile) override;

protected:
    void ConfigureInternal() override;
    // Shows it appearing or disappearing, without a transition if `isImmediate`.
    virtual void Animate(bool isAppearing, bool isImmediate) = 0;
    // Switches its effect on or off: whether it hurts, or can be stood on.
    virtual void SetPresent(bool isPresent) = 0;

private:
    bool IsThereAtStart() const;
    float Phase() const;
    Task<> LifeCycle();

    float _showDuration = 4;
    float _hideDuration = 4;
    float _startTime = 0;
    bool _randomizeStart = false;
    bool _hasBegun = false;
    bool _isPresent = false;
};

}  // namespace Quarro
