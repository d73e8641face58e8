/*
 * Feeds the body's velocity to an `ImpactProcessor` in each fixed step, and reports an impact once
 * the stored velocities pass both thresholds.
 */
#include "game/level/bodies/ImpactTrigger.h"

#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(ImpactTrigger);

void ImpactTrigger::Describe(Description<ImpactTrigger>& fields) { fields.Add("Body", &ImpactTrigger::Body); }

void ImpactTrigger::OnCreated() {
    if (!Body) Body = Object().Need<Rigidbody>();
}

void ImpactTrigger::OnFixedStep() {
    constexpr float MinFallVelocity = 1;
    constexpr float MinDecelerationRatio = 3;
    float height = _impactProcessor.Tick(Body->Velocity());
    if (_impactProcessor.MaxFallVelocity() >= -MinFallVelocity) return;
    // Velocities of -6, -6 and -1 give 6 and pass; -6, -6 and -3 give 2 and don't.
    if (_impactProcessor.GetFallDecelerationRatio() <= MinDecelerationRatio) return;
    // Reports each impact only once.
    _impactProcessor.Reset();
    _onImpact.Next(height);
}

}  // namespace Quarro
