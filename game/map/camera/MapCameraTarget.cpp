#include "game/map/camera/MapCameraTarget.h"

#include "engine/flow/Operators.h"
#include "engine/graphics/Window.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/CamerasModel.h"
#include "game/app/SceneModel.h"
#include "game/app/tools/CellUtils.h"
#include "game/input/touch/CScreenTouch.h"
#include "game/level/cameras/GamepadDraggableCameraTarget.h"
#include "game/level/cameras/WorldCameraOffsetModel.h"
#include "game/map/builder/MapBuilderModel.h"
#include "game/map/navigation/MapNavigationModel.h"
#include "game/map/objects/MapLevelObject.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(MapCameraTarget, CameraTarget);

void MapCameraTarget::Describe(Description<MapCameraTarget>& fields) {
    fields.Require("Frame", &MapCameraTarget::Frame).Require("View", &MapCameraTarget::View);
}

static Vector2 PositionOf(Vector2Int cell) { return Utils::CellUtils::IsometricSpaceToWorld(cell).XY(); }

// Calls `visit` with the centre of every cell that isn't hidden.
template <class Visit>
static void ForEachVisibleCell(const MapBuilderModel& map, Visit visit) {
    for (int x = 0; x < map.GridSize().X; ++x) {
        for (int y = 0; y < map.GridSize().Y; ++y) {
            if (map.GetTile({x, y})->State.Value() != MapTileStateEnum::Hidden) visit(PositionOf({x, y}));
        }
    }
}

// A longer push means that the player wants to look around.
static bool IsShort(const ViewPush& push) { return push.Seconds <= 0.6; }

static Vector2 OriginOf(const ViewPush& push) {
    return PositionOf(Utils::CellUtils::WorldToIsometricCell(push.From));
}

void MapCameraTarget::Construct(MapNavigationModel& model, MapBuilderModel& builder,
                                WorldCameraOffsetModel& offset, CScreenTouch& touch,
                                Scenes::SceneModel& scene, CamerasModel& cameras) {
    _builder = &builder;
    _model = &model;
    _offset = &offset;
    _touch = &touch;
    _cameras = &cameras;
    if (auto* gamepad = Object().Get<GamepadDraggableCameraTarget>()) {
        _stick = gamepad;
        gamepad->OnStickReleased
            .Subscribe([this, &scene](const ViewPush& push) {
                // The push ended because a window opened, not because the player let go. Return to the
                // selected cell.
                if (scene.IsCovered.Value()) {
                    _model->ReclickInterestingCell.Execute();
                    return;
                }
                std::optional<Vector2> place = PositionAfter(push);
                if (!place) return;
                SelectOrMoveTo(*place);
                // If there is no object further to the right, focus the buttons beside the map.
                bool isToRight = push.Stick.X > std::abs(push.Stick.Y);
                if (IsShort(push) && isToRight && *place == OriginOf(push))
                    _model->AreButtonsFocused.Set(true);
            })
            .AddTo(UntilDestroyed);
    }
    // Waits until the map is built: before that, neither its size nor the first cell to show is known.
    (builder.LatestBuiltMap | Where([](const std::string& stageId) { return !stageId.empty(); }) | First())
        .Subscribe([this, &model] { MoveTo(model.InterestingCell.Value()); })
        .AddTo(UntilDestroyed);
    (model.InterestingCell | Skip(1))
        .Subscribe([this](Vector2Int cell) { MoveTo(cell); })
        .AddTo(UntilDestroyed);
}

void MapCameraTarget::OnFrame() {
    if (!_isPlaced) return;
    bool isPushed = _stick && _stick->IsPushed();
    if (isPushed) SlowDownBeyondLand();
    Vector2 half = HalfView(), place = Object().Position().XY();
    // `PointedCell` follows the camera target while the player uses keys or a gamepad, but not while he drags
    // the map with a finger.
    if (_model->IsPointing.Value()) _model->PointedCell.Set(Utils::CellUtils::WorldToIsometricCell(place));
    const Rect purse = AreaCoveredBy(_model->Purse, {});
    if (Distance(half, _halfView) >= 0.005f || purse != _purse) {
        _halfView = half;
        _purse = purse;
        // The next level must stay visible when the window is resized or the purse grows.
        _offset->SetRestingOffset(OffsetForNextLevel(place));
    }
    // Shows more of the land that the player is approaching.
    if (isPushed) _offset->SetRestingOffset(OffsetForLand(place));
    bool isMoving = isPushed || _touch->TouchCount.Value() > 0 || place != _previousPosition;
    _previousPosition = place;
    if (std::exchange(_isMoving, isMoving) && !isMoving) ReturnToLand();
}

std::optional<Vector2> MapCameraTarget::PositionAfter(const ViewPush& push) const {
    auto place = _builder->TryGetInterestingPositionAround(push.To);
    if (!IsShort(push)) return place;
    // If the push began between two objects, `origin` is an empty cell. The view can return there, too.
    Vector2 origin = OriginOf(push);
    if (place && place != origin) return place;
    auto next = _builder->TryGetInterestingPositionTowards(push.To, push.Stick, origin);
    return next ? next : origin;
}

void MapCameraTarget::SelectOrMoveTo(Vector2 place) {
    const Vector2Int cell = Utils::CellUtils::WorldToIsometricCell(place);
    if (_builder->SelectableAt(cell)) {
        _model->SelectInterestingCell.Execute({cell});
    } else if (_model->IsNavigationEnabled.Value()) {
        // There is nothing to select here, so only the camera moves. The selected cell stays the same.
        MoveTo(cell);
    }
}

void MapCameraTarget::MoveTo(Vector2Int cell) {
    // While `Frame` is still empty, the camera has no proper position to glide from. So it jumps until it has
    // been placed within a frame, and glides from then on.
    auto state = _isPlaced ? CameraPositionStateEnum::FocusingOnNextPoint : CameraPositionStateEnum::Move;
    _isPlaced = _isPlaced || Frame->Rect().Width > 0;
    GlideTo(PositionOf(cell), state);
    _model->PointedCell.Set(cell);
}

void MapCameraTarget::GlideTo(Vector2 place, CameraPositionStateEnum state) {
    Object().Need<CameraTarget>().SetPosition(place, state);
    _lastGoal = Object().Position().XY();
    _offset->SetRestingOffset(OffsetForNextLevel(place));
    // Applies the offset at once. As a separate motion, it would make the view turn back on its way.
    View->Offset = _offset->Offset.Value();
    if (state == CameraPositionStateEnum::Move) View->Snap();
}

void MapCameraTarget::SlowDownBeyondLand() {
    // In units. The camera gets at most `MaxDistance` away from the nearest land. Land counts as ahead if it
    // is at most `PathHalfWidth` off the camera's path.
    constexpr float MaxDistance = 0.5f, PathHalfWidth = 0.4f;
    const Vector2 place = Object().Position().XY();
    const Vector2 step = place - _previousPosition, direction = step.Normalized();
    float beyond = MaxDistance;
    bool isLandAhead = false;
    ForEachVisibleCell(*_builder, [&](Vector2 land) {
        const Vector2 offset = land - place;
        beyond = std::min(beyond, offset.Length());
        isLandAhead |= Dot(offset, direction) > 0 && std::abs(Cross(offset, direction)) < PathHalfWidth;
    });
    if (isLandAhead) return;
    Object().Need<CameraTarget>().SetPosition(place - step * (beyond / MaxDistance),
                                              CameraPositionStateEnum::Move);
}

void MapCameraTarget::ReturnToLand() {
    // The greatest distance from the view's centre to the nearest land, as a fraction of half the view's
    // size.
    constexpr float FarthestLand = 0.25f;
    // If the camera moved here by itself, its centre may be off the land, to show the next level too.
    if (Object().Position().XY() == _lastGoal) return;
    Vector2 centre = Object().Position().XY() + _offset->Offset.Value(), half = HalfView();
    std::optional<Vector2> nearest;
    ForEachVisibleCell(*_builder, [&](Vector2 land) {
        if (!nearest || Distance(land, centre) < Distance(*nearest, centre)) nearest = land;
    });
    if (!nearest) return;
    Vector2 offset = *nearest - centre;
    if (std::abs(offset.X) < FarthestLand * half.X && std::abs(offset.Y) < FarthestLand * half.Y) return;
    auto place = _builder->TryGetInterestingPositionAround(*nearest);
    if (place && _model->IsPointing.Value()) return SelectOrMoveTo(*place);
    GlideTo(*nearest, CameraPositionStateEnum::SolvingBorder);
}

Vector2 MapCameraTarget::HalfView() const { return Frame->Camera->View().WorldRect().Size() * 0.5f; }

Rect MapCameraTarget::SafeView() const {
    const CameraView view = Frame->Camera->View();
    const Window* window = Window::Current();
    const Rect safe = window ? window->SafeArea() : view.PixelRect();
    return Rect::MinMax(view.ScreenToWorld(safe.Min()) - view.Position,
                        view.ScreenToWorld(safe.Max()) - view.Position);
}

Rect MapCameraTarget::AreaCoveredBy(const Ref<UiRect>& element, Vector2 corner) const {
    if (!element) return {corner.X, corner.Y, 0, 0};
    const Rect canvas = element->BoundsOnCanvas();
    const float unit = 1 / _cameras->OneUnitSize.Value();
    return Rect::MinMax(canvas.Min() * unit, canvas.Max() * unit);
}

Vector2 MapCameraTarget::OffsetForLand(Vector2 place) const {
    // The largest offset, as a fraction of half the view's size. It is smaller vertically, to leave room for
    // the board above a level.
    constexpr Vector2 MaxOffset{0.5f, 0.3f};
    Vector2 half = HalfView();
    Vector2 sum;
    float count = 0;
    ForEachVisibleCell(*_builder, [&](Vector2 land) {
        Vector2 offset = land - place;
        if (std::abs(offset.X) >= half.X || std::abs(offset.Y) >= half.Y) return;
        sum += offset;
        ++count;
    });
    if (count == 0) return {};
    Vector2 limit = Vector2(half.X * MaxOffset.X, half.Y * MaxOffset.Y), average = sum / count;
    return {std::clamp(average.X, -limit.X, limit.X), std::clamp(average.Y, -limit.Y, limit.Y)};
}

Vector2 MapCameraTarget::OffsetForNextLevel(Vector2 place) const {
    // In units: the least distance from a burrow to the view's edges. The burrow's board and an arrow are
    // above it, and `MapSign` is at the bottom of the screen.
    constexpr float SideMargin = 0.85f, BottomMargin = 0.7f, TopMargin = 1.3f;
    // In units: half the widths of the board and the arrow, and how far the arrow reaches above the burrow.
    constexpr float HalfBoard = 0.4f, HalfArrow = 0.2f, ArrowTop = 1.1f;

    const Rect safe = SafeView();
    const Rect purse = AreaCoveredBy(_model->Purse, {safe.X, safe.Max().Y});
    const Rect buttons = AreaCoveredBy(_model->ExitButton, safe.Max());
    const Rect burrowArea =
        Rect::MinMax(safe.Min() + Vector2(SideMargin, BottomMargin),
                     {std::min(safe.Max().X - SideMargin, buttons.X - HalfBoard), safe.Max().Y - TopMargin});
    // The arrow fits either beside the purse or below it.
    const Rect beside = Rect::MinMax({purse.Max().X + HalfArrow, burrowArea.Y}, burrowArea.Max());
    const Rect below = Rect::MinMax(burrowArea.Min(), {burrowArea.Max().X, purse.Y - ArrowTop});

    const Vector2 preferred = OffsetForLand(place);
    std::optional<Vector2> nearest;
    for (const auto& [id, level] : _builder->Levels()) {
        const CMapTile* tile = _builder->GetTile(level->Cell());
        if (!tile || tile->State.Value() != MapTileStateEnum::NoncompleteInteractive) continue;
        Vector2 toLevel = PositionOf(level->Cell()) - place;
        for (const Rect& area : {beside, below}) {
            // Any offset from `lowest` to `highest` shows both `place` and the level with its arrow.
            Vector2 lowest{std::max(toLevel.X - area.Max().X, -burrowArea.Max().X),
                           std::max(toLevel.Y - area.Max().Y, -burrowArea.Max().Y)};
            Vector2 highest{std::min(toLevel.X - area.X, -burrowArea.X),
                            std::min(toLevel.Y - area.Y, -burrowArea.Y)};
            if (lowest.X > highest.X || lowest.Y > highest.Y) continue;
            Vector2 offset{std::clamp(preferred.X, lowest.X, highest.X),
                           std::clamp(preferred.Y, lowest.Y, highest.Y)};
            if (!nearest || Distance(offset, preferred) < Distance(*nearest, preferred)) nearest = offset;
        }
    }
    return nearest.value_or(preferred);
}

}  // namespace Quarro
