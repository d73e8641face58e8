#pragma once

#include "engine/base/EnumNames.h"
#include "engine/data/Description.h"
#include "engine/flow/Property.h"
#include "engine/scene/ComponentType.h"
#include "game/level/cameras/CameraFrame.h"

namespace Quarro {

// Why the camera target was moved. `FocusingOnNextPoint`: to show the player something. `SolvingBorder`: to
// bring the target back inside the frame or, on a map, to the nearest visible cell. `Move`: for any other
// reason.
NAMED_ENUM(CameraPositionStateEnum, Move = 0, FocusingOnNextPoint = 1, SolvingBorder = 2)
NAMED_ENUM(CameraOrthoDampEnum, Immediate = 0, Fast = 1, Slow = 2)

// The point that the world camera follows, and how much the camera shows. Move this to move the view.
class CameraTarget : public ComponentOf<CameraTarget> {
public:
    using PositionStateEnum = CameraPositionStateEnum;
    using OthoDampTypeEnum = CameraOrthoDampEnum;
    struct PositionStateStruct {
        PositionStateEnum State = PositionStateEnum::Move;
        Vector2 Position;
        bool operator==(const PositionStateStruct&) const = default;
    };

private:
    Property<float> _orthoSize;
    Property<PositionStateStruct> _position;

public:
    static void Describe(Description<CameraTarget>& fields);

    // If true, zooming out on a portrait screen stops as soon as the whole frame is visible.
    bool LimitOrthoWithFrame = false;
    bool LimitPositionWithFrame = false;
    Ref<CameraFrame> Frame;

    // Half the height of the view, in world units. On tablets, the view can be taller than that (see
    // `VirtualCameraOrthoByTarget::MinAspect`). 0 until the target has been created.
    const ReadOnlyProperty<float> OrthoSize = _orthoSize.AsReadOnly();
    const ReadOnlyProperty<PositionStateStruct> PositionState = _position.AsReadOnly();

    void SetDefaultOrtho(float size);
    // The size is limited to between half and three times the default.
    void SetOrtho(float orthoSize, OthoDampTypeEnum dampType);
    void ResetOrtho() { SetOrtho(_defaultOrthoSize, OthoDampTypeEnum::Slow); }
    void SetPosition(Vector2 position, PositionStateEnum state);

    void OnCreated() override;
    void OnFrame() override;

private:
    float MaxOrtho() const;

    float _defaultOrthoSize = 0;
    float _targetOrtho = 0;
    float _orthoSmoothVelocity = 0;
    // Roughly how many seconds the size takes to change. 0 once it has reached its goal.
    float _orthoSmoothTime = 0;
};

}  // namespace Quarro
