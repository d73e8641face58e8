#pragma once

#include "game/app/EventChannel.h"
#include "game/level/BoostEvents.h"

namespace Quarro {

// Carries the events of a level's boosts. One per level scene.
class BoostContextModel : public EventChannel<IBoostEvent> {};

}  // namespace Quarro
