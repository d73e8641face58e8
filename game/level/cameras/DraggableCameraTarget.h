#pragma once

#include "game/level/cameras/CameraTarget.h"

namespace Quarro {

class CamerasDragModel;

// Base of the components that let the player move the view. They only work while the `CamerasDragModel`
// allows it.
class DraggableCameraTarget : public ComponentOf<DraggableCameraTarget> {
public:
    static void Describe(Description<DraggableCameraTarget>& fields);

    void Construct(CamerasDragModel& dragModel);

    Ref<CameraFrame> Frame;
    // How strongly the frame pulls back a view that is dragged beyond it.
    float FrameBoundsDistortion = 0.8f;

    CameraTarget& Target() const { return *_target; }
    Vector2 TargetPosition() const { return _target->PositionState.Value().Position; }
    float TargetOrtho() const { return _target->OrthoSize.Value(); }

    // Returns where a gliding view goes next: to `position` or, if the target has already left the frame,
    // back to the frame's edge. So the view overshoots the edge by one step at most.
    Vector2 LimitPositionWithFrame(Vector2 position) const;
    // Returns `position`, pulled back towards the frame if it is outside. The pull grows with the distance,
    // as with a rubber band.
    Vector2 DistortPositionByBorder(Vector2 position) const;
    void SetTargetPosition(Vector2 position, CameraPositionStateEnum state) {
        _target->SetPosition(position, state);
    }

    void OnCreated() override;

protected:
    // Moves the target to the frame's edge if it is outside. Returns whether it was.
    bool ReturnToFrame();

private:
    CameraTarget* _target = nullptr;
};

}  // namespace Quarro
