#pragma once

#include "game/app/EventChannel.h"
#include "game/mechanics/MechanicsEvents.h"

namespace Quarro {

// Where the mechanics of a level meet. A switch doesn't know its doors: it tells that it was pulled, and they
// listen. One for each scene that has levels.
class MechanicsContextModel : public EventChannel<IMechanicsEvent> {};

}  // namespace Quarro
