#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// States of the main mixer, whose snapshots have these names.
NAMED_ENUM(AudioSnapshotEnum, Normal = 0, Shutter = 1, Pause = 2)

}  // namespace Quarro
