#pragma once

#include "engine/base/EnumNames.h"
#include "engine/data/Description.h"
#include "game/app/ScriptableSettings.h"
#include "game/services/variables/VariableConfig.h"

#include <vector>

namespace RemoteVariables {

// Where a device stores the values of its variables.
NAMED_ENUM(StorageTypeEnum, Preferences = 0, ObjectStorage = 1)

class RemoteVariablesSettings : public Corvane::SDK::Core::ScriptableSettingsModule<RemoteVariablesSettings> {
public:
    static void Describe(Description<RemoteVariablesSettings>& fields);

    StorageTypeEnum StorageType = StorageTypeEnum::Preferences;
    std::string ObjectStorageName = "remote_variables_storage";
    // Has no effect.
    bool DebugLog = false;
    // All variables of the game.
    std::vector<std::shared_ptr<const Variables::VariableConfig>> Variables;
};

}  // namespace RemoteVariables
