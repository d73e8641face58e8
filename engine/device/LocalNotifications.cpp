#include "engine/device/LocalNotifications.h"

#include "engine/data/AssetType.h"
#include "engine/data/Describe.h"

namespace Engine {

static const AssetRegistration<LocalNotifications::Options> registeredNotifications(
    "stand-ins/Notifications");

void LocalNotifications::Options::Describe(Description<Options>& fields) {
    fields.Add("AreShown", &Options::AreShown);
}

}  // namespace Engine
