/*
 * Measures the gap between the joint's two anchors in each fixed step, and invokes an event only
 * when the gap has crossed `TriggerDistance` since the step before.
 */
#include "game/level/bodies/JointStretchTrigger2D.h"

#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(JointStretchTrigger2D, Joint);

void JointStretchTrigger2D::Describe(Description<JointStretchTrigger2D>& fields) {
    fields.Add("TriggerDistance", &JointStretchTrigger2D::TriggerDistance)
        .Add("OnBeginOverStretch", &JointStretchTrigger2D::OnBeginOverStretch)
        .Add("OnEndOverStretch", &JointStretchTrigger2D::OnEndOverStretch);
}

void JointStretchTrigger2D::OnFixedStep() {
    auto& joint = Object().Need<Joint>();
    bool isStretched = Distance(joint.AnchorPoint(), joint.ConnectedAnchorPoint()) >= TriggerDistance;
    // The flag starts as false, so a joint that is overstretched from the start still invokes
    // `OnBeginOverStretch`.
    if (std::exchange(_isOverStretched, isStretched) == isStretched) return;
    (isStretched ? OnBeginOverStretch : OnEndOverStretch).Invoke();
}

}  // namespace Quarro
