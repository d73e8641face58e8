/*
 * Registers the timing of the connection checks as an asset.
 */
#include "game/services/connectivity/ConnectivitySettings.h"

namespace Corvane::SDK::Connectivity {

REGISTER_ASSET(ConnectivitySettings, ConnectivitySettings::GetResourcePath());

void ConnectivitySettings::Describe(Description<ConnectivitySettings>& fields) {
    // With the default `RetriesUntilDisconnected` of 1, the first failed check starts retries and
    // the second in a row means disconnected.
    fields.Add("FirstCheck", &ConnectivitySettings::FirstCheck)
        .Add("CheckPeriod", &ConnectivitySettings::CheckPeriod)
        .Add("RetryPeriod", &ConnectivitySettings::RetryPeriod)
        .Add("RetriesUntilDisconnected", &ConnectivitySettings::RetriesUntilDisconnected);
}

}  // namespace Corvane::SDK::Connectivity
