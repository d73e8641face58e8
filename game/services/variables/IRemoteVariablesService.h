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

    // Starts fetching the texts. Called once, when the game starts.
    virtual void Initialize() = 0;
    // Waits until the texts have arrived, and returns the one for this variable, if any. If cancelled, it
    // stops waiting and uses the device's copy from an earlier run, if there is one.
    virtual Task<std::optional<std::string>> FetchVariableAsync(std::string name,
                                                                CancellationToken cancellation) = 0;
};

}  // namespace RemoteVariables::Service
