#pragma once

#include "engine/base/Vector2.h"
#include "engine/data/Description.h"
#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

namespace Engine {
class Joint;
}

namespace Quarro {

// Pulls a body in a circle around the component's object, to try out how platforms carry what stands on them.
// The body needs a joint of the kind "Target".
class TestPlatform : public ComponentOf<TestPlatform> {
public:
    static void Describe(Description<TestPlatform>& fields);

    // Returns the point on the circle at this angle, in world coordinates.
    Vector2 GetTargetByAngle(float degrees) const;

    void OnFrame() override;

private:
    Ref<Joint> _targetJoint;
    float _radius = 1;
    // Turns per second.
    float _frequency = 0.5f;
    // The angle at which the body starts, in degrees.
    float _seed = 0;
};

}  // namespace Quarro
