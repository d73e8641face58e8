/*
 * Sets three catalog indexes to 0, then gives the old progress file the name built from
 * `FirstStageProgressId`. It works on the data folder directly, not through the storage.
 */
#include "game/app/program/upgrade/Version329UpgradeHelper.h"

#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "game/app/program/upgrade/UpgradeSettings.h"
#include "game/services/variables/RemoteVariablesCatalog.h"

#include <filesystem>

namespace Quarro {

void Version329UpgradeHelper::Construct(RemoteVariables::Variables::RemoteVariablesCatalog& variables,
                                        Device& device) {
    _variables = &variables;
    _device = &device;
}

Task<bool> Version329UpgradeHelper::ExecuteAsync() {
    _variables->DemoCatalogIndex.SetLocal(0);
    _variables->TutorialCatalogIndex.SetLocal(0);
    _variables->ProductionCatalogIndex.SetLocal(0);

    // Renaming the file is enough: its content and its pass phrase stay the same.
    std::filesystem::path folder = _device->DataFolder();
    std::filesystem::path old = folder / "Production_00000000-0000-0000-0000-000000000000.json";
    std::filesystem::path progress = folder / (UpgradeSettings::Instance()->FirstStageProgressId + ".json");
    // Without the old file there is nothing to move, for example when an earlier run already
    // renamed it.
    if (!std::filesystem::exists(old)) co_return true;
    // A rename can replace an existing target, which would lose the newer progress. If the rename
    // throws, the step counts as failed.
    if (std::filesystem::exists(progress))
        Log::Warning("The first map already has progress; " + old.string() + " stays where it is");
    else
        std::filesystem::rename(old, progress);
    co_return true;
}

}  // namespace Quarro
