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
    Property<bool>& usesKeysOrGamepad = navigation.UsesKeysOrGamepad;
    usesKeysOrGamepad.Set(!input.UsesTouch.Value());
    input.Raw()
        .Subscribe([&usesKeysOrGamepad](Vector2 push) {
            usesKeysOrGamepad.Set(usesKeysOrGamepad.Value() || push != Vector2());
        })
        .AddTo(UntilDestroyed);
    input.SystemInput()
        .Subscribe([&usesKeysOrGamepad, &navigation] {
            // The first key press after the player has used a finger returns to the selected cell.
            if (usesKeysOrGamepad.Value()) return;
            usesKeysOrGamepad.Set(true);
            navigation.ReclickInterestingCell.Execute();
        })
        .AddTo(UntilDestroyed);
    touch.TouchCount
        .Subscribe([&usesKeysOrGamepad, &navigation](int touches) {
            usesKeysOrGamepad.Set(usesKeysOrGamepad.Value() && touches == 0);
            if (touches > 0) navigation.AreButtonsFocused.Set(false);
        })
        .AddTo(UntilDestroyed);
    // `IsInteractable` stays true while new land appears, so the pointer stays visible. While keys control
    // the buttons beside the map, `IsInteractable` is false.
    CombineLatest(usesKeysOrGamepad, map.IsInteractable())
        .Subscribe([this](bool usesKeysOrGamepad, bool isInteractable) {
            Object().Need<SpriteRenderer>().SetEnabled(usesKeysOrGamepad && isInteractable);
        })
        .AddTo(UntilDestroyed);
}

void MapPointer::OnFrame() {
    // The camera takes much longer, so the pointer arrives first.
    constexpr float SmoothSeconds = 0.08f;
    const CameraTarget::PositionStateStruct& goal = Target->PositionState.Value();
    Vector2 position = goal.Position;
    if (goal.State != CameraPositionStateEnum::Move)
        position = SmoothDamp(Object().Position().XY(), position, _velocity, SmoothSeconds,
                              Clocks::Current().Delta(TimeKind::Real));
    Object().SetPosition(position);
    // In front of the objects on the same cell, but behind those nearer to the viewer.
    Object().Need<SpriteRenderer>().SortingOrder =
        LayerUtils::MapCellToSortingOrder(Utils::CellUtils::WorldToIsometricCell(position)) +
        static_cast<int>(MapGraphicsLayerEnum::DecorLayer2);
}

}  // namespace Quarro
