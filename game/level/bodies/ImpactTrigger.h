#pragma once

#include "engine/flow/Subject.h"
#include "engine/physics/Rigidbody.h"
#include "game/level/bodies/ImpactProcessor.h"

namespace Quarro {

// Reports when its body hits the ground, and the fall's height in cells:
// `trigger.Subscribe([](float height) ...)`.
class ImpactTrigger : public ComponentOf<ImpactTrigger> {
public:
    static void Describe(Description<ImpactTrigger>& fields);

    // Defaults to the body on the same object.
    Ref<Rigidbody> Body;

    Stream<float> AsStream() const { return _onImpact; }
    template <class F>
    Subscription Subscribe(F onImpact) const {
        return _onImpact.Subscribe(std::move(onImpact));
    }

    void OnCreated() override;
    void OnFixedStep() override;

private:
    Subject<float> _onImpact;
    ImpactProcessor _impactProcessor{3};
};

}  // namespace Quarro
