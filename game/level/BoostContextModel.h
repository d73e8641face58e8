#pragma once

#include "game/app/EventChannel.h"
#include "game/level/BoostEvents.h"

namespace Quarro {

// Carries the events of a level's boosts. One for each scene with levels.
class BoostContextModel : public EventChannel<IBoostEvent> {};

}  // namespace Quarro
