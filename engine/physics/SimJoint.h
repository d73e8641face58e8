#pragma once

#include "engine/base/EnumNames.h"
#include "engine/base/Matrix.h"
#include "engine/data/Description.h"

class b2Joint;

namespace Engine {

class Joint;
class PhysicsWorld;
class SimBody;

// How a joint lets its body move:
//   Fixed     not at all, relative to the connected body
//   Slider    along a line; motor and limits are optional
//   Hinge     around a point, like a wheel or a lid; motor and limits are optional
//   Relative  freely, but pulled to an offset from the connected body
//   Target    freely, but pulled to a point in the world
NAMED_ENUM(JointKindEnum, Fixed, Slider, Hinge, Relative, Target)

struct JointSettings {
    JointKindEnum Kind = JointKindEnum::Fixed;
    // Relative to the joint's own body.
    Vector2 Anchor;
    // Relative to the connected body, or in the world if there is none.
    Vector2 ConnectedAnchor;
    // If true, the joint holds the bodies as they are placed when it connects them: it measures
    // `ConnectedAnchor` and the offsets itself, and ignores the given values.
    bool ConnectsInPlace = true;
    // Whether the two bodies collide with each other.
    bool CollidesConnected = false;

    // For sliders: the direction of the line, in degrees, relative to the joint's own body.
    float Angle = 0;
    // Motor and limits of sliders and hinges. Limits are in units or degrees, the speed in units or degrees
    // per second.
    bool UsesMotor = false;
    float MotorSpeed = 0;
    float MaxMotorForce = 10000;
    bool UsesLimits = false;
    float LowerLimit = 0;
    float UpperLimit = 0;

    // The position and angle of the joint's own body, relative to the connected one. Relative joints use
    // both; fixed ones, sliders and hinges only the angle.
    Vector2 LinearOffset;
    float AngularOffset = 0;
    // How hard relative joints may pull. Target joints use only the force.
    float MaxForce = 10000;
    float MaxTorque = 10000;
    // The frequency, in swings per second, of the spring that pulls a target joint or holds the angle of a
    // fixed one. 0 means 5 for target joints, and a stiff angle for fixed ones.
    float Frequency = 0;
    // How fast the swinging dies down. At 1 the body reaches its place without swinging.
    float DampingRatio = 1;
    // The point in the world that a target joint pulls its body to.
    Vector2 Target;

    static void Describe(Description<JointSettings>& fields);
};

// A joint between two bodies, or between a body and the world. It does nothing while it is disabled, or once
// one of its bodies has been removed. If that was the connected body, `Connect` can replace it.
class SimJoint {
public:
    SimJoint(const SimJoint&) = delete;
    SimJoint& operator=(const SimJoint&) = delete;

    SimBody* Body() const { return _body; }
    SimBody* ConnectedBody() const { return _connected; }
    void Connect(SimBody* connected);
    bool IsEnabled() const { return _isEnabled; }
    void SetEnabled(bool isEnabled);

    const JointSettings& Settings() const { return _settings; }
    // Uses the connected anchor and the offsets as given, even if `ConnectsInPlace` is true.
    void SetSettings(const JointSettings& settings);
    void SetMotorSpeed(float speed);
    void SetTarget(Vector2 target);

    // The anchors' positions in the world. The distance between them is how far the joint is stretched,
    // except for sliders, whose anchors move apart as they slide.
    Vector2 AnchorPoint() const;
    Vector2 ConnectedAnchorPoint() const;
    // For a slider, how far it has slid from the connected anchor, in units. For a hinge, how far it has
    // turned, in degrees. 0 for other kinds, and while the joint is disabled.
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
    void DestroySolverJoint();
    void OnBodyRemoved(const SimBody& body);
    void OnBodyPlaced(const SimBody& body, const Matrix& oldPose, float turnDegrees);

    PhysicsWorld& _world;
    JointSettings _settings;
    SimBody* _body;
    SimBody* _connected;
    b2Joint* _solverJoint = nullptr;
    bool _isEnabled = true;
    bool _isBroken = false;
};

}  // namespace Engine
