/*
 * Overrides two remote variables on this device; running it again just stores the same two values.
 */
#include "game/app/program/upgrade/Version264UpgradeHelper.h"

#include "game/services/variables/RemoteVariablesCatalog.h"

namespace Quarro {

Task<bool> Version264UpgradeHelper::ExecuteAsync() {
    _variables->ScreenControlType.SetLocal(ControlTypeEnum::Gestures);
    _variables->EnergyLimit.SetLocal(40);
    co_return true;
}

}  // namespace Quarro
