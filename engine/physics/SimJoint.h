#pragma once

#include "engine/base/EnumNames.h"
#include "engine/base/Matrix.h"
#include "engine/data/Description.h"

class b2Joint;

namespace Engine {

class Joint;
class PhysicsWorld;
class SimBody;

// Fixed: the bodies keep their places relative to each other. Slider: moves along a line, with motor and
// limits. Hinge: turns around a point, with motor and limits: a wheel, a lid. Relative: is pulled to an
// offset from the other body. Target: is pulled to a point in the world.
NAMED_ENUM(JointKindEnum, Fixed, Slider, Hinge, Relative, Target)

struct JointSettings {
    JointKindEnum Kind = JointKindEnum::Fixed;
    // Relative to the joint's own body.
    Vector2 Anchor;
    // Relative to the connected body, or in the world if there is none.
    Vector2 ConnectedAnchor;
    // Takes the connected anchor and the offsets from where the bodies are when they are connected.
    bool ConnectsInPlace = true;
    // Whether the two bodies collide with each other.
    bool CollidesConnected = false;

    // Slider: the direction of the line, in degrees, relative to the joint's own body.
    float Angle = 0;
    // Motor and limits. A slider measures speed and limits in units, a hinge in degrees; speed is per second.
    bool UsesMotor = false;
    float MotorSpeed = 0;
    float MaxMotorForce = 10000;
    bool UsesLimits = false;
    float LowerLimit = 0;
    float UpperLimit = 0;

    // The place of the joint's own body, as seen from the connected one. Relative joints use both values;
    // fixed ones, sliders and hinges only the angle.
    Vector2 LinearOffset;
    float AngularOffset = 0;
    // Relative and target: how hard they may pull.
    float MaxForce = 10000;
    float MaxTorque = 10000;
    // Target, and a fixed joint that should give: swings per second. 0 means stiff, or 5 for a target.
    float Frequency = 0;
    // How fast the swinging dies down. At 1 the body reaches its place without swinging.
    float DampingRatio = 1;
    Vector2 Target;

    static void Describe(Description<JointSettings>& fields);
};

// A joint between a body and another one, or the world. It does nothing while it is disabled, or once one of
// its bodies is gone.
class SimJoint {
public:
    SimJoint(const SimJoint&) = delete;
    SimJoint& operator=(const SimJoint&) = delete;

    SimBody* Body() const { return _body; }
    SimBody* Connected() const { return _connected; }
    void Connect(SimBody* connected);
    bool IsEnabled() const { return _isEnabled; }
    void SetEnabled(bool isEnabled);

    const JointSettings& Settings() const { return _settings; }
    // Takes the values as they are, including the connected anchor and the offsets.
    void SetSettings(const JointSettings& settings);
    void SetMotorSpeed(float speed);
    void SetTarget(Vector2 target);

    // The two anchors in the world; their distance tells how far the joint is stretched.
    Vector2 AnchorPoint() const;
    Vector2 ConnectedAnchorPoint() const;
    // How far a slider has moved from its connected anchor, in units, or a hinge has turned, in degrees. 0
    // for other kinds, and while the joint is disabled.
    float Travel() const;

    // The component that this joint belongs to, if any.
    Joint* Owner = nullptr;

private:
    friend class PhysicsWorld;
    friend class SimBody;

    SimJoint(PhysicsWorld& world, const JointSettings& settings, SimBody& body, SimBody* connected);
    ~SimJoint() = default;

    void Rebuild();
    void MeasureOffsets();
    b2Joint* Build();
    void Drop();
    void Lose(const SimBody& body);
    void Carry(const SimBody& body, const Matrix& from, float turn);

    PhysicsWorld& _world;
    JointSettings _settings;
    SimBody* _body;
    SimBody* _connected;
    b2Joint* _joint = nullptr;
    bool _isEnabled = true;
    bool _isBroken = false;
};

}  // namespace Engine
