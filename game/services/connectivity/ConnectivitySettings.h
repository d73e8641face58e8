#pragma once

#include "engine/data/Description.h"
#include "game/app/ScriptableSettings.h"

namespace Corvane::SDK::Connectivity {

// When the connection is checked. Times are in seconds.
class ConnectivitySettings : public Core::ScriptableSettingsCore<ConnectivitySettings> {
public:
    static void Describe(Description<ConnectivitySettings>& fields);

    int FirstCheck = 2;
    int CheckPeriod = 120;
    // The pause after a failed check. Once the connection counts as lost, the pause is always 5 s.
    int RetryPeriod = 5;
    // After more failed checks in a row than this, the connection counts as lost.
    int RetriesUntilDisconnected = 1;
};

}  // namespace Corvane::SDK::Connectivity
