#include "game/economy/EnergySettings.h"

#include "engine/flow/Operators.h"
#include "game/services/variables/RemoteVariablesCatalog.h"

namespace Quarro {

void EnergySettings::Construct(RemoteVariables::Variables::RemoteVariablesCatalog& variables) {
    _updates.Next(this);
    _disposables.Run(Load(variables), "loading the energy settings");
}

Task<> EnergySettings::WaitUntilReady() const { co_await Last(_updates); }

Task<> EnergySettings::Load(RemoteVariables::Variables::RemoteVariablesCatalog& variables) {
    // Starts all requests before awaiting any, since each may take a second. Offline, they return the values
    // stored on the device, or the defaults.
    Task<int> period = variables.EnergyRestorePeriod.GetAsync();
    Task<int> limit = variables.EnergyLimit.GetAsync();
    Task<int> extra = variables.ExtraStartingEnergy.GetAsync();
    EnergyRestorePeriod = co_await period;
    EnergyLimit = co_await limit;
    ExtraStartingEnergy = co_await extra;
    _updates.Next(this);
    _updates.Complete();
}

}  // namespace Quarro
