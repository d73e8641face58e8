#pragma once

#include "game/level/cameras/CameraTarget.h"

namespace Quarro {

// Sets how softly the virtual camera on its object follows the target, in seconds, depending on what the
// target is doing. A `Move` that begins while the camera still glides takes over smoothly.
class VirtualCameraDampingByTargetState : public ComponentOf<VirtualCameraDampingByTargetState> {
public:
    static void Describe(Description<VirtualCameraDampingByTargetState>& fields);

    Ref<CameraTarget> Target;
    float MoveDamp = 0.1f;
    float SolveBorderDamp = 1;
    float FocusingDamp = 1;

    void OnStarted() override;
    void OnFrame() override;

private:
    float _glideSecondsLeft = 0;
};

}  // namespace Quarro
