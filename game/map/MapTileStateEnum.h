#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// How far a cell of a world map has been reached. From `Opened` on it is land.
NAMED_ENUM(MapTileStateEnum, Hidden = 0, Unlockable = 1, LockedByInteractive = 2, Opened = 3,
           NoncompleteInteractive = 4, CompleteInteractive = 5, CompleteInteractiveHidden = 6, Blocked = 7)

}  // namespace Quarro
