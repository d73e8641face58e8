#pragma once

#include "engine/flow/Cancellation.h"
#include "game/Namespaces.h"

#include <optional>
#include <string>

namespace RemoteVariables::Service {

// Fetches the values of remote variables from the server, as text.
class IRemoteVariablesService {
public:
    virtual ~IRemoteVariablesService() = default;

    // Starts fetching all values. Called once, when the game starts.
    virtual void Initialize() = 0;
    // Waits until the server's values have arrived, and returns the one for this variable. Returns nothing if
    // the server has no value for it. If cancelled, stops waiting and uses the device's copy of the values
    // from an earlier run, if there is one.
    virtual Task<std::optional<std::string>> FetchVariableAsync(std::string name,
                                                                CancellationToken cancellation) = 0;
};

}  // namespace RemoteVariables::Service
