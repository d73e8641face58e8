#pragma once

#include "engine/flow/Cancellation.h"
#include "game/Namespaces.h"

#include <optional>
#include <string>

namespace RemoteVariables::Service {

// The source of remote variables, whose values arrive as text.
class IRemoteVariablesService {
public:
    virtual ~IRemoteVariablesService() = default;

    // Starts fetching the texts. Called once, when the game starts.
    virtual void Initialize() = 0;
    // Waits until the texts have arrived, and returns the one for this variable, if any. If cancelled, it
    // stops waiting and uses the texts that are already there.
    virtual Task<std::optional<std::string>> FetchVariableAsync(std::string name,
                                                                CancellationToken cancellation) = 0;
};

}  // namespace RemoteVariables::Service
