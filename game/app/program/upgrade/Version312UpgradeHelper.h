#pragma once

#include "game/app/program/upgrade/IUpgradeHelper.h"

namespace RemoteVariables::Variables {
class RemoteVariablesCatalog;
}

namespace Quarro {

// On this device, moves the offer of extra gold after a won level to the right. This has no effect if the
// remote configuration only offers other values.
class Version312UpgradeHelper : public IUpgradeHelper {
public:
    Version312UpgradeHelper() : IUpgradeHelper("Version312UpgradeHelper", {1, 1, 6}) {}
    void Construct(RemoteVariables::Variables::RemoteVariablesCatalog& variables) { _variables = &variables; }
    Task<bool> ExecuteAsync() override;

private:
    RemoteVariables::Variables::RemoteVariablesCatalog* _variables = nullptr;
};

}  // namespace Quarro
