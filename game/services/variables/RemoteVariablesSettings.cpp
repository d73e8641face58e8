/*
 * Registers the settings as an asset and maps the field names used there to members. A new setting
 * needs a line in `Describe` as well as a member.
 */
#include "game/services/variables/RemoteVariablesSettings.h"

namespace RemoteVariables {

REGISTER_ASSET(RemoteVariablesSettings, RemoteVariablesSettings::GetResourcePath());

void RemoteVariablesSettings::Describe(Description<RemoteVariablesSettings>& fields) {
    fields.Add("StorageType", &RemoteVariablesSettings::StorageType)
        .Add("ObjectStorageName", &RemoteVariablesSettings::ObjectStorageName)
        .Add("DebugLog", &RemoteVariablesSettings::DebugLog)
        .Add("Variables", &RemoteVariablesSettings::Variables);
}

}  // namespace RemoteVariables
