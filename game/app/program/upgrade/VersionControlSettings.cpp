#include "game/app/program/upgrade/VersionControlSettings.h"

namespace VersionControl {

REGISTER_ASSET(VersionControlSettings, VersionControlSettings::GetResourcePath());

void VersionControlSettings::Describe(Description<VersionControlSettings>& fields) {
    fields.Add("ObjectStorageName", &VersionControlSettings::ObjectStorageName)
        .Add("PreVersionControlVersion", &VersionControlSettings::PreVersionControlVersion)
        .Add("TestObjectStorageNames", &VersionControlSettings::TestObjectStorageNames);
}

}  // namespace VersionControl
