/*
 * Overrides one remote variable on this device, then reports success; repeating it changes nothing
 * further.
 */
#include "game/app/program/upgrade/Version312UpgradeHelper.h"

#include "game/services/variables/RemoteVariablesCatalog.h"

namespace Quarro {

Task<bool> Version312UpgradeHelper::ExecuteAsync() {
    _variables->LevelResultAds.SetLocal(ExtraRewardEnum::Right);
    co_return true;
}

}  // namespace Quarro
