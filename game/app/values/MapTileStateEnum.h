#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// The state of a cell on a world map. `Unlockable` cells are about to open. `LockedByInteractive` cells stay
// closed until the level, gate, ruin or portal next to them is complete. Cells from `Opened` on look like
// open land. `Blocked` cells hold an obstacle, `CompleteInteractiveHidden` cells an unlocked gate. If several
// states apply to a cell, `TileStateData` chooses one.
NAMED_ENUM(MapTileStateEnum, Hidden = 0, Unlockable = 1, LockedByInteractive = 2, Opened = 3,
           NoncompleteInteractive = 4, CompleteInteractive = 5, CompleteInteractiveHidden = 6, Blocked = 7)

// `Blocked` cells look open, but don't count as revealed.
constexpr bool IsRevealed(MapTileStateEnum state) {
    return state >= MapTileStateEnum::Opened && state <= MapTileStateEnum::CompleteInteractiveHidden;
}
// Whether the cell has been opened up and holds a level, gate, ruin or portal.
constexpr bool IsInteractive(MapTileStateEnum state) {
    return IsRevealed(state) && state != MapTileStateEnum::Opened;
}
constexpr bool IsCompleted(MapTileStateEnum state) {
    return IsInteractive(state) && state != MapTileStateEnum::NoncompleteInteractive;
}
constexpr bool IsClickSoundEnabled(MapTileStateEnum state) {
    return state == MapTileStateEnum::NoncompleteInteractive ||
           state == MapTileStateEnum::CompleteInteractive;
}
constexpr bool CanInteract(MapTileStateEnum state) {
    return state == MapTileStateEnum::Unlockable || IsClickSoundEnabled(state);
}

}  // namespace Quarro
