#pragma once

#include "game/level/cameras/CameraTarget.h"

namespace Quarro {

class CamerasDragModel;

// Base of what lets the player move the view. It works while that is allowed.
class DraggableCameraTarget : public ComponentOf<DraggableCameraTarget> {
public:
    static void Describe(Description<DraggableCameraTarget>& fields);

    void Construct(CamerasDragModel& dragModel);

    Ref<CameraFrame> Frame;
    // How hard the frame pulls back who drags beyond it.
    float FrameBoundsDistortion = 0.8f;

    CameraTarget& Target() const { return *_target; }
    Vector2 TargetPosition() const { return _target->PositionState.Value().Position; }
    float TargetOrtho() const { return _target->OrthoSize.Value(); }

    // The point itself, or the frame's nearest one while the target is outside.
    Vector2 LimitPositionWithFrame(Vector2 position) const;
    // Like on a rubber band: the farther outside, the harder it is pulled back.
    Vector2 DistortPositionByBorder(Vector2 position) const;
    void SetTargetPosition(Vector2 position, CameraPositionStateEnum state) {
        _target->SetPosition(position, state);
    }

    void OnCreated() override;

protected:
    // Back to the frame's edge, if it is outside.
    bool ReturnToFrame();

private:
    CameraTarget* _target = nullptr;
};

}  // namespace Quarro
