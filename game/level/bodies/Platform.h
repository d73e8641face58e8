#pragma once

#include "engine/physics/Rigidbody.h"
#include "game/level/bodies/CDynamicPlatformTarget.h"
#include "game/level/bodies/TriggerOccupants.h"

namespace Quarro {

// `RotatingCircle` is for rolling logs: riders stand on top, which moves at twice the speed of the middle.
NAMED_ENUM(PlatformTypeEnum, Default = 0, RotatingCircle = 1)

// Carries whatever stands in the trigger on its object.
class Platform : public ComponentOf<Platform> {
public:
    using TypeEnum = PlatformTypeEnum;
    static void Describe(Description<Platform>& fields);

    // The body whose velocity is passed on to riders.
    Ref<Rigidbody> MeasureRigidBody;
    // The body that riders push off from. Without one, the platform doesn't give way.
    Ref<Rigidbody> BackPressureRigidBody;
    TypeEnum Type = TypeEnum::Default;

    void OnCreated() override;
    void OnDestroyed() override;
    void OnTriggerEnter(Collider& own, Collider& other) override;
    void OnTriggerExit(Collider& own, Collider& other) override;

private:
    void PublishVelocity();

    Held<CDynamicPlatformSource> _source;
    TriggerOccupants<CDynamicPlatformTarget> _riders;
};

}  // namespace Quarro
