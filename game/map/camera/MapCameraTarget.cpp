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
    if (auto* gamepadTarget = Object().Get<GamepadDraggableCameraTarget>()) {
        _gamepadTarget = gamepadTarget;
        gamepadTarget->OnStickReleased
            .Subscribe([this, &scene](const ViewPush& push) {
                // If the push ended because a window opened, not because the player let go, return to the
                // selected cell.
                if (scene.IsCovered.Value()) {
                    _model->ReclickInterestingCell.Execute();
                    return;
                }
                std::optional<Vector2> position = PositionAfter(push);
                if (!position) return;
                SelectOrMoveTo(*position);
                // If there is no object further to the right, focus the buttons beside the map.
                bool isPushedRight = push.FarthestStickPosition.X > std::abs(push.FarthestStickPosition.Y);
                if (IsShort(push) && isPushedRight && *position == OriginOf(push))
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
    bool isPushed = _gamepadTarget && _gamepadTarget->IsStickPushed();
    if (isPushed) SlowDownBeyondLand();
    Vector2 halfView = HalfView(), position = Object().Position().XY();
    // `PointedCell` follows the camera target while the player uses keys or a gamepad, but not while he drags
    // the map with a finger.
    if (_model->UsesKeysOrGamepad.Value())
        _model->PointedCell.Set(Utils::CellUtils::WorldToIsometricCell(position));
    const Rect purseArea = AreaCoveredBy(_model->Purse, {});
    if (Distance(halfView, _halfView) >= 0.005f || purseArea != _purseArea) {
        _halfView = halfView;
        _purseArea = purseArea;
        // The next level must stay visible when the window is resized or the purse grows.
        _offset->SetRestingOffset(OffsetForNextLevel(position));
    }
    // Shows more of the land that the player is approaching.
    if (isPushed) _offset->SetRestingOffset(OffsetForLand(position));
    bool isMoving = isPushed || _touch->TouchCount.Value() > 0 || position != _previousPosition;
    _previousPosition = position;
    if (std::exchange(_isMoving, isMoving) && !isMoving) ReturnIfFarFromLand();
}

std::optional<Vector2> MapCameraTarget::PositionAfter(const ViewPush& push) const {
    auto position = _builder->TryGetInterestingPositionAround(push.To);
    if (!IsShort(push)) return position;
    // If the push began between two objects, `origin` is an empty cell. The view may still return to it.
    Vector2 origin = OriginOf(push);
    if (position && position != origin) return position;
    auto next = _builder->TryGetInterestingPositionTowards(push.To, push.FarthestStickPosition, origin);
    return next ? next : origin;
}

void MapCameraTarget::SelectOrMoveTo(Vector2 position) {
    const Vector2Int cell = Utils::CellUtils::WorldToIsometricCell(position);
    if (_builder->SelectableObjectAt(cell)) {
        _model->SelectInterestingCell.Execute({cell});
    } else if (_model->IsNavigationEnabled.Value()) {
        // There is nothing to select here, so only the camera moves. The selected cell stays the same.
        MoveTo(cell);
    }
}

void MapCameraTarget::MoveTo(Vector2Int cell) {
    // The camera jumps at first: until `Frame` has a size, it has no proper position to glide from.
    auto state = _isPlaced ? CameraPositionStateEnum::FocusingOnNextPoint : CameraPositionStateEnum::Move;
    _isPlaced = _isPlaced || Frame->Rect().Width > 0;
    SetGoal(PositionOf(cell), state);
    _model->PointedCell.Set(cell);
}

void MapCameraTarget::SetGoal(Vector2 position, CameraPositionStateEnum state) {
    Object().Need<CameraTarget>().SetPosition(position, state);
    _lastGoal = Object().Position().XY();
    _offset->SetRestingOffset(OffsetForNextLevel(position));
    // Applies the offset at once, so that the view glides straight to its goal. `CameraOffsetBinder` would
    // move it separately, and the view could turn back on its way.
    View->Offset = _offset->Offset.Value();
    if (state == CameraPositionStateEnum::Move) View->Snap();
}

void MapCameraTarget::SlowDownBeyondLand() {
    // In units. The camera gets at most `MaxDistance` away from the nearest land. Land counts as ahead if it
    // is at most `PathHalfWidth` off the camera's path.
    constexpr float MaxDistance = 0.5f, PathHalfWidth = 0.4f;
    const Vector2 position = Object().Position().XY();
    const Vector2 step = position - _previousPosition, direction = step.Normalized();
    float landDistance = MaxDistance;
    bool isLandAhead = false;
    ForEachVisibleCell(*_builder, [&](Vector2 land) {
        const Vector2 offset = land - position;
        landDistance = std::min(landDistance, offset.Length());
        isLandAhead |= Dot(offset, direction) > 0 && std::abs(Cross(offset, direction)) < PathHalfWidth;
    });
    if (isLandAhead) return;
    Object().Need<CameraTarget>().SetPosition(position - step * (landDistance / MaxDistance),
                                              CameraPositionStateEnum::Move);
}

void MapCameraTarget::ReturnIfFarFromLand() {
    // The greatest distance from the view's centre to the nearest land, as a fraction of half the view's
    // size.
    constexpr float MaxLandDistance = 0.25f;
    // If the camera moved here by itself, it stays: its centre may be off the land to show the next level
    // too.
    if (Object().Position().XY() == _lastGoal) return;
    Vector2 centre = Object().Position().XY() + _offset->Offset.Value(), halfView = HalfView();
    std::optional<Vector2> nearest;
    ForEachVisibleCell(*_builder, [&](Vector2 land) {
        if (!nearest || Distance(land, centre) < Distance(*nearest, centre)) nearest = land;
    });
    if (!nearest) return;
    Vector2 offset = *nearest - centre;
    if (std::abs(offset.X) < MaxLandDistance * halfView.X &&
        std::abs(offset.Y) < MaxLandDistance * halfView.Y)
        return;
    auto position = _builder->TryGetInterestingPositionAround(*nearest);
    if (position && _model->UsesKeysOrGamepad.Value()) return SelectOrMoveTo(*position);
    SetGoal(*nearest, CameraPositionStateEnum::SolvingBorder);
}

Vector2 MapCameraTarget::HalfView() const { return Frame->Camera->View().WorldRect().Size() * 0.5f; }

Rect MapCameraTarget::SafeView() const {
    const CameraView view = Frame->Camera->View();
    const Window* window = Window::Current();
    const Rect safeArea = window ? window->SafeArea() : view.PixelRect();
    return Rect::MinMax(view.ScreenToWorld(safeArea.Min()) - view.Position,
                        view.ScreenToWorld(safeArea.Max()) - view.Position);
}

Rect MapCameraTarget::AreaCoveredBy(const Ref<UiRect>& element, Vector2 corner) const {
    if (!element) return {corner.X, corner.Y, 0, 0};
    const Rect canvas = element->BoundsOnCanvas();
    const float unitsPerCanvasUnit = 1 / _cameras->OneUnitSize.Value();
    return Rect::MinMax(canvas.Min() * unitsPerCanvasUnit, canvas.Max() * unitsPerCanvasUnit);
}

Vector2 MapCameraTarget::OffsetForLand(Vector2 position) const {
    // The largest offset, as a fraction of half the view's size. It is smaller vertically, to leave room for
    // the board above a level.
    constexpr Vector2 MaxOffset{0.5f, 0.3f};
    Vector2 halfView = HalfView();
    Vector2 sum;
    float count = 0;
    ForEachVisibleCell(*_builder, [&](Vector2 land) {
        Vector2 offset = land - position;
        if (std::abs(offset.X) >= halfView.X || std::abs(offset.Y) >= halfView.Y) return;
        sum += offset;
        ++count;
    });
    if (count == 0) return {};
    Vector2 limit = Vector2(halfView.X * MaxOffset.X, halfView.Y * MaxOffset.Y), average = sum / count;
    return {std::clamp(average.X, -limit.X, limit.X), std::clamp(average.Y, -limit.Y, limit.Y)};
}

Vector2 MapCameraTarget::OffsetForNextLevel(Vector2 position) const {
    // In units: the least distance from a burrow to the view's edges. The burrow's board and an arrow are
    // above it, and `MapActionHint` is at the bottom of the screen.
    constexpr float SideMargin = 0.85f, BottomMargin = 0.7f, TopMargin = 1.3f;
    // In units: half the widths of the board and the arrow, and how far the arrow reaches above the burrow.
    constexpr float HalfBoardWidth = 0.4f, HalfArrowWidth = 0.2f, ArrowTop = 1.1f;

    const Rect safeArea = SafeView();
    const Rect purseArea = AreaCoveredBy(_model->Purse, {safeArea.X, safeArea.Max().Y});
    const Rect exitButtonArea = AreaCoveredBy(_model->ExitButton, safeArea.Max());
    const Rect burrowArea =
        Rect::MinMax(safeArea.Min() + Vector2(SideMargin, BottomMargin),
                     {std::min(safeArea.Max().X - SideMargin, exitButtonArea.X - HalfBoardWidth),
                      safeArea.Max().Y - TopMargin});
    // The arrow fits either beside the purse or below it.
    const Rect areaBesidePurse =
        Rect::MinMax({purseArea.Max().X + HalfArrowWidth, burrowArea.Y}, burrowArea.Max());
    const Rect areaBelowPurse = Rect::MinMax(burrowArea.Min(), {burrowArea.Max().X, purseArea.Y - ArrowTop});

    const Vector2 preferredOffset = OffsetForLand(position);
    std::optional<Vector2> nearest;
    for (const auto& [id, level] : _builder->Levels()) {
        const CMapTile* tile = _builder->GetTile(level->Cell());
        if (!tile || tile->State.Value() != MapTileStateEnum::NoncompleteInteractive) continue;
        Vector2 toLevel = PositionOf(level->Cell()) - position;
        for (const Rect& area : {areaBesidePurse, areaBelowPurse}) {
            // Any offset from `lowest` to `highest` shows both `position` and the level with its arrow.
            Vector2 lowest{std::max(toLevel.X - area.Max().X, -burrowArea.Max().X),
                           std::max(toLevel.Y - area.Max().Y, -burrowArea.Max().Y)};
            Vector2 highest{std::min(toLevel.X - area.X, -burrowArea.X),
                            std::min(toLevel.Y - area.Y, -burrowArea.Y)};
            if (lowest.X > highest.X || lowest.Y > highest.Y) continue;
            Vector2 offset{std::clamp(preferredOffset.X, lowest.X, highest.X),
                           std::clamp(preferredOffset.Y, lowest.Y, highest.Y)};
            if (!nearest || Distance(offset, preferredOffset) < Distance(*nearest, preferredOffset))
                nearest = offset;
        }
    }
    return nearest.value_or(preferredOffset);
}

}  // namespace Quarro
