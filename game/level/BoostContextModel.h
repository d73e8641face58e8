#pragma once

#include "game/app/EventChannel.h"
#include "game/level/BoostEvents.h"

namespace Quarro {

// Where a level's boosts tell what they do. One for each scene that has levels.
class BoostContextModel : public EventChannel<IBoostEvent> {};

}  // namespace Quarro
