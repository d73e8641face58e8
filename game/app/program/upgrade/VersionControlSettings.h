#pragma once

#include "engine/data/Description.h"
#include "game/app/ScriptableSettings.h"

#include <vector>

namespace VersionControl {

class VersionControlSettings : public Corvane::SDK::Core::ScriptableSettingsModule<VersionControlSettings> {
public:
    static void Describe(Description<VersionControlSettings>& fields);

    // The storage slot that records which versions ran on this device.
    std::string ObjectStorageName = "version_control_storage";
    // The version assumed to have run last, if there is saved data but no valid record of versions.
    std::string PreVersionControlVersion = "1.0.0";
    // If one of these slots exists, the app has run on this device before.
    std::vector<std::string> TestObjectStorageNames;
};

}  // namespace VersionControl
