#pragma once

#include "engine/base/EnumNames.h"
#include "engine/base/Vector2Int.h"
#include "engine/flow/Command.h"
#include "engine/flow/Disposables.h"
#include "engine/ui/UiRect.h"
#include "game/map/navigation/SelectionData.h"

namespace Quarro {

class MapObject;

// `Free`: the player drags the map and taps what is on it. `Linear`: he goes from one to the next.
NAMED_ENUM(MapNavigationTypeEnum, Unknown = 0, Free = 1, Linear = 2)

// Where the player's attention is on the map. One for each scene.
class MapNavigationModel {
public:
    struct CellRequest {
        Vector2Int Cell;
        // Also while navigation is blocked.
        bool IsForced = false;
    };

    MapNavigationModel();

    // What was chosen last; none before the first. All of these are published, not set: choosing the same
    // once more counts.
    Property<Ref<MapObject>> LatestInteractiveClick;
    Property<std::shared_ptr<const LevelSelectionData>> LatestSelectedLevel;
    Property<std::shared_ptr<const GateSelectionData>> LatestSelectedGate;
    Property<std::shared_ptr<const RuinSelectionData>> LatestSelectedRuin;
    Property<std::shared_ptr<const PortalSelectionData>> LatestSelectedPortal;

    // What lies under the pointer: keys and buttons choose what stands there.
    Property<Vector2Int> PointedCell;
    // The player has keys or a gamepad in his hands, and sees what he points at.
    Property<bool> IsPointing;
    // Keys are at the buttons beside the map.
    Property<bool> AreButtonsChosen;
    // What lies over the picture: in its upper left corner, and along its right edge. None until it is there.
    Ref<UiRect> Purse;
    Ref<UiRect> Buttons;

    Property<MapNavigationTypeEnum> NavigationType;
    Property<bool> IsNextObjectAvailable{true};
    Property<bool> IsPrevObjectAvailable{true};

private:
    Property<int> _navigationBlocks;
    Property<Vector2Int> _interestingCell;
    Property<Vector2Int> _interestingCellBuffer;

public:
    const ReadOnlyProperty<bool> IsNavigationEnabled;
    // Keeps navigation off until it is dropped.
    Subscription GetNavigationBlock();

    // What the camera shows, and what it was asked to show last. They tell the same cell again too.
    const ReadOnlyProperty<Vector2Int> InterestingCell;
    const ReadOnlyProperty<Vector2Int> InterestingCellBuffer;
    Command<CellRequest> SelectInterestingCell;
    Command<> ReclickInterestingCell;

    Command<> SelectNextObject;
    Command<> SelectPreviousObject;

private:
    Disposables _disposables;
};

}  // namespace Quarro
