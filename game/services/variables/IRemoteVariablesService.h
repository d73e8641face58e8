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
    // Waits for the texts. If cancelled, it returns what is already there. Empty if there is no such
    // text.
    virtual Task<std::optional<std::string>> FetchVariableAsync(std::string name,
                                                                CancellationToken cancellation) = 0;
};

}  // namespace RemoteVariables::Service
