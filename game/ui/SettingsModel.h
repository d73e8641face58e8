#pragma once

#include "engine/base/DateTime.h"
#include "engine/flow/Property.h"
#include "game/Namespaces.h"

namespace Quarro {

// The player's settings. So far only what the analytics need; the settings manager brings the rest.
class SettingsModel {
public:
    // The very first moment of the calendar before it is known.
    Property<DateTime> FirstLaunchTime;
};

}  // namespace Quarro
