#pragma once

#include "game/level/cameras/CameraTarget.h"

namespace Quarro {

// How softly the virtual camera on its object follows the target, by what the target is doing. In seconds.
// Whoever moves it while it still glides takes it over softly.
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
