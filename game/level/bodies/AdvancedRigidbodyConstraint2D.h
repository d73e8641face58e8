#pragma once

#include "engine/physics/Rigidbody.h"
#include "game/Namespaces.h"

namespace Quarro {

// Makes its body follow another object and push whatever is in the way.
class AdvancedRigidbodyConstraint2D : public ComponentOf<AdvancedRigidbodyConstraint2D> {
public:
    static void Describe(Description<AdvancedRigidbodyConstraint2D>& fields);

    Ref<SceneObject> Source;
    bool TrackPosition = false;
    Vector2 PositionOffset;
    // The axes along which the body doesn't follow `Source`, but stays where it was when the flag was set.
    BodyFreezeEnum Constraints = BodyFreezeEnum::None;
    bool TrackRotation = false;
    // In degrees.
    float RotationOffset = 0;

    void OnCreated() override;
    void OnFixedStep() override;

private:
    Ref<Rigidbody> _thisBody;
    Vector2 _frozenPosition;
    BodyFreezeEnum _prevConstraints = BodyFreezeEnum::None;
};

}  // namespace Quarro
