#pragma once

#include "game/level/bodies/CBouncingBody.h"
#include "game/level/bodies/Visitors.h"

namespace Quarro {

// Throws up who falls into the trigger on its object: a trampoline, or the head of an enemy. Once, until he
// has left and comes again.
class BouncingPlatform : public ComponentOf<BouncingPlatform> {
public:
    static void Describe(Description<BouncingPlatform>& fields);

    float BounceVelocity = 5;
    // Who is slower stays.
    float MinFallVelocity = 0.5f;
    Subject<CBouncingBody*> OnBounce;

    int GetBodiesInside() const { return _bodiesInside.Count(); }

    void OnFixedStep() override;
    void OnTriggerEnter(Collider& own, Collider& other) override;
    void OnTriggerExit(Collider& own, Collider& other) override;

private:
    bool TryBounce(CBouncingBody& body);

    Visitors<CBouncingBody> _bodiesInside;
    // They may yet fall fast enough.
    std::vector<Held<CBouncingBody>> _notBounced;
};

}  // namespace Quarro
