#pragma once

#include "game/level/bodies/CBouncingBody.h"
#include "game/level/bodies/TriggerOccupants.h"

namespace Quarro {

// Makes bodies bounce when they fall into its object's trigger, for instance on a trampoline or an enemy's
// head. A body must leave the trigger before it can bounce again.
class BouncingPlatform : public ComponentOf<BouncingPlatform> {
public:
    static void Describe(Description<BouncingPlatform>& fields);

    // The upward speed of a bounce, in cells per second.
    float BounceVelocity = 5;
    // In cells per second. Bodies that fall more slowly don't bounce.
    float MinFallVelocity = 0.5f;
    Subject<CBouncingBody*> OnBounce;

    int GetBodiesInside() const { return _bodiesInside.Count(); }

    void OnFixedStep() override;
    void OnTriggerEnter(Collider& own, Collider& other) override;
    void OnTriggerExit(Collider& own, Collider& other) override;

private:
    bool TryBounce(CBouncingBody& body);

    TriggerOccupants<CBouncingBody> _bodiesInside;
    // Bodies inside that were too slow to bounce. They may still become fast enough.
    std::vector<Held<CBouncingBody>> _slowBodies;
};

}  // namespace Quarro
