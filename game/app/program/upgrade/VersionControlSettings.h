#pragma once

#include "engine/data/Description.h"
#include "game/app/ScriptableSettings.h"

#include <vector>

namespace VersionControl {

class VersionControlSettings : public Corvane::SDK::Core::ScriptableSettingsModule<VersionControlSettings> {
public:
    static void Describe(Description<VersionControlSettings>& fields);

    // The slot that records which versions ran here.
    std::string ObjectStorageName = "version_control_storage";
    // The version assumed if the app ran here before versions were recorded, and the slots that prove it did.
    std::string PreVersionControlVersion = "1.0.0";
    std::vector<std::string> TestObjectStorageNames;
};

}  // namespace VersionControl
