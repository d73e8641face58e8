#include "engine/device/StandInNotifications.h"

#include "engine/data/AssetType.h"
#include "engine/data/Describe.h"

namespace Engine {

static const AssetRegistration<StandInNotifications::Options> registeredNotifications(
    "stand-ins/Notifications");

void StandInNotifications::Options::Describe(Description<Options>& fields) {
    fields.Add("AreSupported", &Options::AreSupported);
}

}  // namespace Engine
