#pragma once

#include "game/level/cameras/CameraTarget.h"

namespace Quarro {

// Puts the camera target on its object in the middle of the first frame, and moves it back inside if a later
// frame leaves it outside.
class CenterTargetOnFrameRebuild : public ComponentOf<CenterTargetOnFrameRebuild> {
public:
    static void Describe(Description<CenterTargetOnFrameRebuild>& fields);

    Ref<CameraFrame> Frame;

    void OnCreated() override;

private:
    void Adapt(const Rect& frame);

    bool _firstTime = true;
    Subscription _return;
};

}  // namespace Quarro
