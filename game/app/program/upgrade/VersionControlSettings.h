#pragma once

#include "engine/data/Description.h"
#include "game/app/ScriptableSettings.h"

#include <vector>

namespace VersionControl {

class VersionControlSettings : public Corvane::SDK::Core::ScriptableSettingsModule<VersionControlSettings> {
public:
    static void Describe(Description<VersionControlSettings>& fields);

    // The slot that remembers which versions ran here.
    std::string ObjectStorageName = "version_control_storage";
    // What an app counts as that ran here before versions were remembered, and the slots that betray it.
    std::string PreVersionControlVersion = "1.0.0";
    std::vector<std::string> TestObjectStorageNames;
};

}  // namespace VersionControl
