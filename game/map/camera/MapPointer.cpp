#include "game/map/camera/MapPointer.h"

#include "engine/animation/SmoothDamp.h"
#include "engine/flow/Clocks.h"
#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/tools/CellUtils.h"
#include "game/content/layers/LayerUtils.h"
#include "game/input/InputModel.h"
#include "game/input/touch/CScreenTouch.h"
#include "game/map/navigation/MapNavigationModel.h"
#include "game/map/scene/MapManager.h"

namespace Quarro {

REGISTER_COMPONENT(MapPointer, SpriteRenderer);

void MapPointer::Describe(Description<MapPointer>& fields) { fields.Require("Target", &MapPointer::Target); }

void MapPointer::Construct(InputModel& input, CScreenTouch& touch, MapNavigationModel& navigation,
                           const MapManager& map) {
    Property<bool>& isPointing = navigation.IsPointing;
    isPointing.Set(!input.UsesTouch.Value());
    input.Raw()
        .Subscribe([&isPointing](Vector2 push) { isPointing.Set(isPointing.Value() || push != Vector2()); })
        .AddTo(UntilDestroyed);
    input.SystemInput()
        .Subscribe([&isPointing, &navigation] {
            // The player has been using a finger. His first key press returns to the selected cell.
            if (isPointing.Value()) return;
            isPointing.Set(true);
            navigation.ReclickInterestingCell.Execute();
        })
        .AddTo(UntilDestroyed);
    touch.TouchCount
        .Subscribe([&isPointing, &navigation](int touches) {
            isPointing.Set(isPointing.Value() && touches == 0);
            if (touches > 0) navigation.AreButtonsFocused.Set(false);
        })
        .AddTo(UntilDestroyed);
    // `IsInteractable` stays true while new land appears, so the pointer stays visible. While keys control
    // the buttons beside the map, `IsInteractable` is false.
    CombineLatest(isPointing, map.IsInteractable())
        .Subscribe([this](bool isUsingKeys, bool isInteractable) {
            Object().Need<SpriteRenderer>().SetEnabled(isUsingKeys && isInteractable);
        })
        .AddTo(UntilDestroyed);
}

void MapPointer::OnFrame() {
    // The camera takes much longer, so the pointer arrives first.
    constexpr float SecondsToNext = 0.08f;
    const CameraTarget::PositionStateStruct& goal = Target->PositionState.Value();
    Vector2 position = goal.Position;
    if (goal.State != CameraPositionStateEnum::Move)
        position = SmoothDamp(Object().Position().XY(), position, _velocity, SecondsToNext,
                              Clocks::Current().Delta(TimeKind::Real));
    Object().SetPosition(position);
    // In front of the objects on the same cell, but behind those nearer to the viewer.
    Object().Need<SpriteRenderer>().SortingOrder =
        LayerUtils::MapCellToSortingOrder(Utils::CellUtils::WorldToIsometricCell(position)) +
        static_cast<int>(MapGraphicsLayerEnum::DecorLayer2);
}

}  // namespace Quarro
