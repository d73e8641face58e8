#pragma once

#include "engine/base/Vector2.h"
#include "engine/data/Description.h"
#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

namespace Engine {
class Joint;
}

namespace Quarro {

// Draws a body around itself in a circle, to try out how platforms carry what stands on them. The body has a
// joint of the kind "Target".
class TestPlatform : public ComponentOf<TestPlatform> {
public:
    static void Describe(Description<TestPlatform>& fields);

    // The point of the circle in this direction, in the world.
    Vector2 GetTargetByAngle(float degrees) const;

    void OnFrame() override;

private:
    Ref<Joint> _targetJoint;
    float _radius = 1;
    // Turns a second.
    float _frequency = 0.5f;
    // Where it begins, in degrees.
    float _seed = 0;
};

}  // namespace Quarro
