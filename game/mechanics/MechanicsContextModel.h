#pragma once

#include "game/app/EventChannel.h"
#include "game/mechanics/MechanicsEvents.h"

namespace Quarro {

// Carries events between the objects of a level. A switch doesn't know its doors: it publishes that it was
// pulled, and they listen. Each scene with levels has its own channel.
class MechanicsContextModel : public EventChannel<IMechanicsEvent> {};

}  // namespace Quarro
