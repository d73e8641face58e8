#pragma once

#include "game/level/cameras/CameraTarget.h"

namespace Quarro {

// Sets the damping of the virtual camera on its object, in seconds, depending on why the target was last
// moved. If a `Move` begins while the camera is still gliding, the damping decreases gradually.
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
