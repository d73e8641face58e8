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
    // Assumed to be the last version that ran here, if the app ran before versions were recorded.
    std::string PreVersionControlVersion = "1.0.0";
    // The app did run before if one of these slots exists.
    std::vector<std::string> TestObjectStorageNames;
};

}  // namespace VersionControl
