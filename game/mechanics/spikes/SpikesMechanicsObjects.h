#pragma once

#include "engine/physics/Collider.h"
#include "game/mechanics/PeriodicMechanicsObject.h"

namespace Quarro {

// Spikes that are always out. The damage zone is in their template.
class SpikesMechanicsObject : public ComponentOf<SpikesMechanicsObject, MechanicsSceneObject> {
public:
    void ProcessNeighbours(const GetTile& getTile) override;

protected:
    void ConfigureInternal() override { FollowTransformations(); }
};

// Spikes that keep coming out and going in.
class PeriodicSpikesMechanicsObject
    : public ComponentOf<PeriodicSpikesMechanicsObject, PeriodicMechanicsObject> {
public:
    static void Describe(Description<PeriodicSpikesMechanicsObject>& fields);

    // Hurts while the spikes are out.
    Ref<Engine::Collider> Collider;

protected:
    void ConfigureInternal() override;
    void Animate(bool isAppearing, bool isImmediate) override;
    void SetPresent(bool isPresent) override { Collider->SetEnabled(isPresent); }
};

}  // namespace Quarro
