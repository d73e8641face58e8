#pragma once

#include "engine/device/RemoteConfig.h"
#include "engine/flow/Property.h"
#include "game/services/variables/IRemoteVariablesService.h"

namespace RemoteVariables::Service {

// Reads remote variables from the platform's remote configuration, which is fetched once per run.
class RemoteConfigService final : public IRemoteVariablesService {
public:
    void Construct(RemoteConfig& config) { _config = &config; }

    void Initialize() override;
    Task<std::optional<std::string>> FetchVariableAsync(std::string name,
                                                        CancellationToken cancellation) override;

private:
    void ReceiveConfig(const RemoteConfig::Response& response);

    RemoteConfig* _config = nullptr;
    // Where the current configuration came from. `Remote` beats `Cached`, whichever arrives first.
    Property<RemoteConfigOrigin> _fetchState;
    Subscription _responseSubscription;
};

}  // namespace RemoteVariables::Service
