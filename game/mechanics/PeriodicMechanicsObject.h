#pragma once

#include "engine/animation/Animator.h"
#include "engine/flow/Task.h"
#include "game/audio/AudioDirector.h"
#include "game/mechanics/MechanicsSceneObject.h"

namespace Quarro {

// Base of what comes and goes by turns, from the start of the level on. It empties its cell.
class PeriodicMechanicsObject : public ComponentOf<PeriodicMechanicsObject, MechanicsSceneObject> {
public:
    static void Describe(Description<PeriodicMechanicsObject>& fields);

    Ref<Engine::Animator> Animator;
    Ref<Quarro::AudioDirector> AudioDirector;
    // Seconds from when it begins to come, or to go, until it is there, or is no longer. Its turns last
    // longer.
    float ShowDelay = 0.2f;
    float HideDelay = 0.2f;
    // The same until that is heard.
    float ShowAudioDelay = 0;
    float HideAudioDelay = 0;

    // Neither on its way nor away.
    bool IsThere() const { return _isThere; }

    void ProcessNeighbours(const GetTile& getTile) override;

protected:
    void ConfigureInternal() override;
    // Lets it be seen coming or going; immediately, if that is how it begins.
    virtual void Animate(bool isComing, bool isImmediate) = 0;
    // Whether it hurts, or bears.
    virtual void SetThere(bool isThere) = 0;

private:
    bool IsThereAtStart() const;
    float Phase() const;
    Task<> LifeCycle();

    float _showDuration = 4;
    float _hideDuration = 4;
    float _startTime = 0;
    bool _randomizeStart = false;
    bool _hasBegun = false;
    bool _isThere = false;
};

}  // namespace Quarro
