#pragma once

#include "engine/flow/Task.h"
#include "engine/physics/Collider.h"
#include "game/audio/AudioDirector.h"
#include "game/mechanics/MechanicsSceneObject.h"

namespace Quarro {

// Spikes that are always out. What hurts is the zone in their template.
class SpikesMechanicsObject : public ComponentOf<SpikesMechanicsObject, MechanicsSceneObject> {
public:
    void ProcessNeighbours(const GetTile& getTile) override;

protected:
    void ConfigureInternal() override { FollowTransformations(); }
};

// Spikes that come out and go in by turns.
class PeriodicSpikesMechanicsObject
    : public ComponentOf<PeriodicSpikesMechanicsObject, SpikesMechanicsObject> {
public:
    static void Describe(Description<PeriodicSpikesMechanicsObject>& fields);

    // Hurts while they are out.
    Ref<Engine::Collider> Collider;
    // Sinks into the ground.
    Ref<SceneObject> View;
    Ref<Quarro::AudioDirector> AudioDirector;
    // Seconds from when they begin to move until they hurt, or no longer do.
    float ShowDelay = 0.2f;
    float HideDelay = 0.2f;

protected:
    void ConfigureInternal() override;

private:
    float Phase() const;
    void AnimateSpikesGraphics(bool isOut);
    Task<> LifeCycle();

    float _showDuration = 4;
    float _hideDuration = 4;
    float _startTime = 0;
    bool _randomizeStart = false;
    bool _hasBegun = false;
};

}  // namespace Quarro
