#pragma once

#include "engine/animation/Animator.h"
#include "engine/flow/Task.h"
#include "game/audio/AudioDirector.h"
#include "game/mechanics/MechanicsSceneObject.h"

namespace Quarro {

// Base of objects that keep appearing and disappearing once the level has started, such as timed spikes. The
// tile in their cell is removed.
class PeriodicMechanicsObject : public ComponentOf<PeriodicMechanicsObject, MechanicsSceneObject> {
public:
    static void Describe(Description<PeriodicMechanicsObject>& fields);

    Ref<Engine::Animator> Animator;
    Ref<Quarro::AudioDirector> AudioDirector;
    // Seconds from the start of the show or hide animation until `SetPresent` is called. The "Show Duration"
    // and "Hide Duration" that the level sets include these delays.
    float ShowDelay = 0.2f;
    float HideDelay = 0.2f;
    // Seconds from the start of the animation until the sound plays. `SetPresent` waits for the sound, even
    // if `ShowDelay` or `HideDelay` is shorter.
    float ShowAudioDelay = 0;
    float HideAudioDelay = 0;

    // The value last passed to `SetPresent`. It stays true for `HideDelay` seconds after the hide animation
    // starts.
    bool IsPresent() const { return _isPresent; }

    void ProcessNeighbours(const GetTile& getTile) override;

protected:
    void ConfigureInternal() override;
    // Plays the show or hide animation. `isImmediate` asks it to jump to the end.
    virtual void Animate(bool isAppearing, bool isImmediate) = 0;
    // Switches the object's effect on or off: whether it hurts, or can be stood on.
    virtual void SetPresent(bool isPresent) = 0;

private:
    bool IsPresentAtStart() const;
    // How many seconds into its cycle the object starts, unless the start is random.
    float Phase() const;
    Task<> LifeCycle();

    float _showDuration = 4;
    float _hideDuration = 4;
    float _startTime = 0;
    bool _randomizeStart = false;
    bool _hasLevelStarted = false;
    bool _isPresent = false;
};

}  // namespace Quarro
