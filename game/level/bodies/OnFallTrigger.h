#pragma once

#include "engine/base/EnumNames.h"
#include "engine/flow/Property.h"
#include "engine/physics/Collider.h"
#include "engine/scene/LayerMask.h"
#include "game/audio/AudioDirector.h"

#include <vector>

namespace Quarro {

NAMED_ENUM(FallStateEnum, NoCollisions = 0, UnstableGround = 1, StableGround = 2)

// Tells whether its object rests on the ground. `StableGround` begins and ends with a short delay, so that
// small bumps don't count.
class OnFallTrigger : public ComponentOf<OnFallTrigger> {
    Property<FallStateEnum> _state;

public:
    static void Describe(Description<OnFallTrigger>& fields);

    // The layers that count as ground.
    LayerMask CollisionMask;
    // Receives `GroundImpact` when the object lands. Optional.
    Ref<AudioDirector> Audio;
    const ReadOnlyProperty<FallStateEnum> State = _state.AsReadOnly();

    void OnCreated() override;
    void OnFixedStep() override;
    void OnCollisionEnter(const Collision& collision) override;
    void OnCollisionExit(const Collision& collision) override;

private:
    bool IsGround(const Collision& collision) const;

    // The ids of the colliders that the object stands on.
    std::vector<std::uint64_t> _platformsBeneath;
    std::vector<Ref<Collider>> _selfColliders;
    float _timeToFix = 0;
};

}  // namespace Quarro
