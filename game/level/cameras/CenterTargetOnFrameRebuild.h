#pragma once

#include "game/level/cameras/CameraTarget.h"

namespace Quarro {

// Puts the camera target on its object in the middle of the `CameraFrame` as soon as that has a size. If the
// frame changes later and leaves the target outside, moves the target back inside.
class CenterTargetOnFrameRebuild : public ComponentOf<CenterTargetOnFrameRebuild> {
public:
    static void Describe(Description<CenterTargetOnFrameRebuild>& fields);

    Ref<CameraFrame> Frame;

    void OnCreated() override;

private:
    void Adapt(const Rect& frame);

    bool _firstTime = true;
    Subscription _returnTimer;
};

}  // namespace Quarro
