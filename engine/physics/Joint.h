#pragma once

#include "engine/data/Description.h"
#include "engine/physics/Physics.h"
#include "engine/scene/ComponentType.h"

namespace Engine {

class Rigidbody;

// Connects its object's body to another one, or to the world. Its anchors are points on the two objects, and
// follow their scale.
class Joint : public ComponentOf<Joint> {
public:
    const JointSettings& Settings() const { return _settings; }
    void SetSettings(const JointSettings& settings);
    Rigidbody* Connected() const { return _connected.Get(); }
    // Null connects it to the world.
    void Connect(Rigidbody* connected);

    void SetMotorSpeed(float speed);
    void SetTarget(Vector2 target);

    // The two anchors in the world; their distance tells how far the joint is stretched.
    Vector2 AnchorPoint();
    Vector2 ConnectedAnchorPoint();
    // How far a slider has moved, in units, or a hinge has turned, in degrees. 0 for other kinds.
    float Travel() { return Sim().Travel(); }

    // Its counterpart in the simulation.
    SimJoint& Sim();

    static void Describe(Description<Joint>& fields);

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnDestroyed() override;

private:
    JointSettings Scaled() const;

    JointSettings _settings;
    Ref<Rigidbody> _connected;
    SimJoint* _sim = nullptr;
};

}  // namespace Engine
