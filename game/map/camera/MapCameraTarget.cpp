#include "game/map/camera/MapCameraTarget.h"

#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/tools/CellUtils.h"
#include "game/level/cameras/GamepadDraggableCameraTarget.h"
#include "game/level/cameras/WorldCameraOffsetModel.h"
#include "game/map/builder/MapBuilderModel.h"
#include "game/map/navigation/MapNavigationModel.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(MapCameraTarget, CameraTarget);

void MapCameraTarget::Describe(Description<MapCameraTarget>& fields) {
    fields.Require("Frame", &MapCameraTarget::Frame);
}

static Vector2 PlaceOf(Vector2Int cell) { return Utils::CellUtils::IsometricSpaceToWorld(cell).XY(); }

void MapCameraTarget::Construct(MapNavigationModel& model, MapBuilderModel& builder,
                                WorldCameraOffsetModel& offset) {
    _builder = &builder;
    _offset = &offset;
    if (auto* gamepad = Object().Get<GamepadDraggableCameraTarget>()) {
        gamepad->OnStickReleased
            .Subscribe([this](Vector2 position) {
                std::optional<Vector2> interesting = _builder->TryGetInterestingPositionAround(position);
                if (interesting && _isPlaced) MoveTo(*interesting);
            })
            .AddTo(UntilDestroyed);
    }
    // The builder says how large the map is, and then that it is built: the first cell to see follows from
    // that.
    (builder.LatestBuiltMap | Where([](const std::string& stageId) { return !stageId.empty(); }) | First())
        .Subscribe([this, &model] { MoveTo(PlaceOf(model.InterestingCell.Value())); })
        .AddTo(UntilDestroyed);
    (model.InterestingCell | Skip(1))
        .Subscribe([this](Vector2Int cell) { MoveTo(PlaceOf(cell)); })
        .AddTo(UntilDestroyed);
}

void MapCameraTarget::OnFrame() {
    Vector2 view = Frame->Camera->View().WorldRect().Size();
    bool isSame = (view - _view).Length() < 0.01f;
    if (isSame || !_isPlaced) return;
    _view = view;
    // Another screen shows more on one side, or less.
    _offset->SetRestingOffset(LeanAt(Object().Position().XY()));
}

void MapCameraTarget::MoveTo(Vector2 place) {
    auto state = _isPlaced ? CameraPositionStateEnum::FocusingOnNextPoint : CameraPositionStateEnum::Move;
    // Until the map has a frame, there is no place to glide from.
    _isPlaced = _isPlaced || Frame->Rect().Width > 0;
    Object().Need<CameraTarget>().SetPosition(place, state);
    _offset->SetRestingOffset(LeanAt(place));
}

Vector2 MapCameraTarget::LeanAt(Vector2 place) const {
    // Of half the picture. Boards need more room above the place than land does below it.
    constexpr Vector2 Farthest{0.5f, 0.3f};
    Vector2 half = Frame->Camera->View().WorldRect().Size() * 0.5f;
    Vector2 sum;
    float seen = 0;
    for (int x = 0; x < _builder->GridSize().X; ++x) {
        for (int y = 0; y < _builder->GridSize().Y; ++y) {
            Vector2 way = PlaceOf({x, y}) - place;
            bool isNear = std::abs(way.X) < half.X && std::abs(way.Y) < half.Y;
            if (!isNear || _builder->GetTile({x, y})->State.Value() == MapTileStateEnum::Hidden) continue;
            sum += way;
            ++seen;
        }
    }
    if (seen == 0) return {};
    Vector2 most = Vector2(half.X * Farthest.X, half.Y * Farthest.Y), lean = sum / seen;
    return {std::clamp(lean.X, -most.X, most.X), std::clamp(lean.Y, -most.Y, most.Y)};
}

}  // namespace Quarro
