#include "game/map/camera/MapCameraTarget.h"

#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/tools/CellUtils.h"
#include "game/level/cameras/GamepadDraggableCameraTarget.h"
#include "game/map/builder/MapBuilderModel.h"
#include "game/map/navigation/MapNavigationModel.h"

namespace Quarro {

REGISTER_COMPONENT(MapCameraTarget, CameraTarget);

void MapCameraTarget::Describe(Description<MapCameraTarget>& fields) {
    fields.Require("Frame", &MapCameraTarget::Frame);
}

void MapCameraTarget::Construct(MapNavigationModel& model, MapBuilderModel& builder) {
    if (auto* gamepad = Object().Get<GamepadDraggableCameraTarget>()) {
        gamepad->OnStickReleased
            .Subscribe([this, &builder](Vector2 position) {
                std::optional<Vector2> interesting = builder.TryGetInterestingPositionAround(position);
                if (!interesting || !_isPlaced) return;
                Object().Need<CameraTarget>().SetPosition(*interesting,
                                                          CameraPositionStateEnum::FocusingOnNextPoint);
            })
            .AddTo(UntilDestroyed);
    }
    // The builder says how large the map is, and then that it is built: the first cell to see follows from
    // that.
    (builder.LatestBuiltMap | Where([](const std::string& stageId) { return !stageId.empty(); }) | First())
        .Subscribe([this, &model] { MoveTo(model.InterestingCell.Value()); })
        .AddTo(UntilDestroyed);
    (model.InterestingCell | Skip(1))
        .Subscribe([this](Vector2Int cell) { MoveTo(cell); })
        .AddTo(UntilDestroyed);
}

void MapCameraTarget::MoveTo(Vector2Int cell) {
    auto state = _isPlaced ? CameraPositionStateEnum::FocusingOnNextPoint : CameraPositionStateEnum::Move;
    // Until the map has a frame, there is no place to glide from.
    _isPlaced = _isPlaced || Frame->Rect().Width > 0;
    Object().Need<CameraTarget>().SetPosition(Utils::CellUtils::IsometricSpaceToWorld(cell).XY(), state);
}

}  // namespace Quarro
