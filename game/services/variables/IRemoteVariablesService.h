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
    // Waits until the server's values have arrived, and returns this variable's value, if it has one. If
    // cancelled, stops waiting and returns the server's value from an earlier run, if the device has a copy.
    virtual Task<std::optional<std::string>> FetchVariableAsync(std::string name,
                                                                CancellationToken cancellation) = 0;
};

}  // namespace RemoteVariables::Service
