#pragma once

#include "engine/data/Description.h"
#include "engine/physics/Physics.h"
#include "engine/scene/ComponentType.h"

namespace Engine {

class Rigidbody;

// Connects its object's body to another body, or to the world. Its settings give one anchor on each body. The
// objects' scales are applied to the anchors when the joint is created or gets new settings; later changes of
// scale are ignored. A `ScenicBody` can't have joints, as it moves in another physics world.
class Joint : public ComponentOf<Joint> {
public:
    const JointSettings& Settings() const { return _settings; }
    void SetSettings(const JointSettings& settings);
    Rigidbody* ConnectedBody() const { return _connected.Get(); }
    // Null connects the joint to the world.
    void Connect(Rigidbody* connected);

    void SetMotorSpeed(float speed);
    void SetTarget(Vector2 target);

    // The anchors' positions in the world. The distance between them is how far the joint is stretched,
    // except for sliders, whose anchors move apart as they slide.
    Vector2 AnchorPoint();
    Vector2 ConnectedAnchorPoint();
    // For a slider, how far it has slid from the connected anchor, in units. For a hinge, how far it has
    // turned, in degrees. 0 for other kinds, and while the joint is disabled.
    float Travel() { return Sim().Travel(); }

    // The joint's counterpart in the simulation, created on the first call. Throws if there is no `Rigidbody`
    // on the object or an ancestor.
    SimJoint& Sim();

    static void Describe(Description<Joint>& fields);

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnDestroyed() override;

private:
    JointSettings ScaledSettings() const;

    JointSettings _settings;
    Ref<Rigidbody> _connected;
    SimJoint* _sim = nullptr;
};

}  // namespace Engine
