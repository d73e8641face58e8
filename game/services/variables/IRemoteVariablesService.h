#pragma once

#include "engine/flow/Cancellation.h"
#include "game/Namespaces.h"

#include <optional>
#include <string>

namespace RemoteVariables::Service {

// Where the variables' texts come from.
class IRemoteVariablesService {
public:
    virtual ~IRemoteVariablesService() = default;

    // Starts fetching them. Called once, when the game starts.
    virtual void Initialize() = 0;
    // Waits for the texts, and returns the variable's; none if it has no text. If cancelled, it uses the
    // texts that have already arrived.
    virtual Task<std::optional<std::string>> FetchVariableAsync(std::string name,
                                                                CancellationToken cancellation) = 0;
};

}  // namespace RemoteVariables::Service
