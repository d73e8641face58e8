#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// How far the player has opened up a cell of a world map. From `Opened` on, the cell is shown as open land.
// Cells around a level, gate, ruin or portal that isn't completed are `LockedByInteractive`; cells with an
// obstacle are `Blocked`. An unlocked gate's cell is `CompleteInteractiveHidden`. `TileStateData` decides
// which state wins.
NAMED_ENUM(MapTileStateEnum, Hidden = 0, Unlockable = 1, LockedByInteractive = 2, Opened = 3,
           NoncompleteInteractive = 4, CompleteInteractive = 5, CompleteInteractiveHidden = 6, Blocked = 7)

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
