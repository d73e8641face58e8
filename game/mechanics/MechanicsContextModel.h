#pragma once

#include "game/app/EventChannel.h"
#include "game/mechanics/MechanicsEvents.h"

namespace Quarro {

// Connects the mechanics of a level. A switch doesn't know its doors: it publishes that it was pulled, and
// they listen. One for each scene that has levels.
class MechanicsContextModel : public EventChannel<IMechanicsEvent> {};

}  // namespace Quarro
