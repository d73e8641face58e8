#pragma once

#include "engine/base/EnumNames.h"
#include "engine/base/Vector2Int.h"
#include "engine/flow/Command.h"
#include "engine/flow/Disposables.h"
#include "engine/ui/UiRect.h"
#include "game/map/navigation/SelectionData.h"

namespace Quarro {

class MapObject;

// `Free`: the player drags the map and taps what is on it. `Linear`: he steps from one object to the next.
NAMED_ENUM(MapNavigationTypeEnum, Unknown = 0, Free = 1, Linear = 2)

// What the player has selected on the map, and what the camera shows. One per scene.
class MapNavigationModel {
public:
    struct CellRequest {
        Vector2Int Cell;
        // Whether the camera moves there even while navigation is blocked.
        bool IsForced = false;
    };

    MapNavigationModel();

    // The object that the player chose last; null at first. Change it with `Publish`, not `Set`, so that
    // listeners also hear when he chooses the same object again.
    Property<Ref<MapObject>> LatestInteractiveClick;
    Property<std::shared_ptr<const LevelSelectionData>> LatestSelectedLevel;
    Property<std::shared_ptr<const GateSelectionData>> LatestSelectedGate;
    Property<std::shared_ptr<const RuinSelectionData>> LatestSelectedRuin;
    Property<std::shared_ptr<const PortalSelectionData>> LatestSelectedPortal;

    // The cell that the Enter key or a gamepad button would select.
    Property<Vector2Int> PointedCell;
    // False once the player has touched the screen, until he uses keys or a gamepad again. `MapPointer` only
    // marks `PointedCell` while this is true.
    Property<bool> UsesKeysOrGamepad;
    // Whether keys control the buttons beside the map instead of the map.
    Property<bool> AreButtonsFocused;
    // The display of the player's currencies, in the upper left corner of the screen. Null until created.
    Ref<UiRect> Purse;
    // The topmost button at the right edge of the screen. Null until created.
    Ref<UiRect> ExitButton;

    Property<MapNavigationTypeEnum> NavigationType;
    Property<bool> IsNextObjectAvailable{true};
    Property<bool> IsPrevObjectAvailable{true};

private:
    Property<int> _navigationBlocks;
    Property<Vector2Int> _interestingCell;
    Property<Vector2Int> _interestingCellBuffer;

public:
    const ReadOnlyProperty<bool> IsNavigationEnabled;
    // Blocks navigation until the subscription is dropped.
    Subscription GetNavigationBlock();

    // The selected cell. The camera moves there. Emits even if the same cell is selected again.
    const ReadOnlyProperty<Vector2Int> InterestingCell;
    // The cell of the last `SelectInterestingCell`, even if navigation was blocked. Emits on every request.
    const ReadOnlyProperty<Vector2Int> InterestingCellBuffer;
    // Selects a cell. While navigation is blocked, only requests with `IsForced` succeed.
    Command<CellRequest> SelectInterestingCell;
    // Requests the cell in `InterestingCellBuffer` again, without `IsForced`.
    Command<> ReclickInterestingCell;

    Command<> SelectNextObject;
    Command<> SelectPreviousObject;

private:
    Disposables _disposables;
};

}  // namespace Quarro
