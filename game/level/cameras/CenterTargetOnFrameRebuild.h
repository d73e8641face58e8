#pragma once

#include "game/level/cameras/CameraTarget.h"

namespace Quarro {

// Moves its object's `CameraTarget` to the middle of the `CameraFrame` as soon as the frame has a size. If a
// later change of the frame leaves the target outside, moves it back inside after a moment.
class CenterTargetOnFrameRebuild : public ComponentOf<CenterTargetOnFrameRebuild> {
public:
    static void Describe(Description<CenterTargetOnFrameRebuild>& fields);

    Ref<CameraFrame> Frame;

    void OnCreated() override;

private:
    void PlaceTargetInFrame(const Rect& frame);

    bool _firstTime = true;
    Subscription _returnTimer;
};

}  // namespace Quarro
