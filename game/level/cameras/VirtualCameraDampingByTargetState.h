#pragma once

#include "game/level/cameras/CameraTarget.h"

namespace Quarro {

// How softly the virtual camera on its object follows the target, by what the target is doing. In seconds.
class VirtualCameraDampingByTargetState : public ComponentOf<VirtualCameraDampingByTargetState> {
public:
    static void Describe(Description<VirtualCameraDampingByTargetState>& fields);

    Ref<CameraTarget> Target;
    float MoveDamp = 0.1f;
    float SolveBorderDamp = 1;
    float FocusingDamp = 1;

    void OnStarted() override;
};

}  // namespace Quarro
