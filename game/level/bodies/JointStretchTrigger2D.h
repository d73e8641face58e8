#pragma once

#include "engine/physics/Joint.h"
#include "engine/physics/Rigidbody.h"
#include "engine/scene/SceneEvent.h"
#include "game/Namespaces.h"

namespace Quarro {

// Reports when the joint on its object is stretched too far, for instance because one body is held back.
class JointStretchTrigger2D : public ComponentOf<JointStretchTrigger2D> {
public:
    static void Describe(Description<JointStretchTrigger2D>& fields);

    // How far apart the joint's two anchors must be to count as stretched too far, in cells.
    float TriggerDistance = 0.2f;
    SceneEvent OnBeginOverStretch;
    SceneEvent OnEndOverStretch;

    void OnFixedStep() override;

private:
    bool _isOverStretched = false;
};

}  // namespace Quarro
