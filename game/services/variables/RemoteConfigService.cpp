/*
 * Answers requests for variables from the platform's remote configuration. `Initialize` starts the
 * only fetch, `ReceiveConfig` records in `_fetchState` how good the configuration is so far, and
 * `FetchVariableAsync` waits on that state.
 */
#include "game/services/variables/RemoteConfigService.h"

#include "engine/flow/Operators.h"
#include "engine/flow/TaskCombinators.h"

namespace RemoteVariables::Service {

void RemoteConfigService::Initialize() {
    // Subscribe before fetching, so that no response can be missed.
    _responseSubscription = _config->Fetched.Subscribe(
        [this](const RemoteConfig::Response& response) { ReceiveConfig(response); });
    _config->Fetch();
}

void RemoteConfigService::ReceiveConfig(const RemoteConfig::Response& response) {
    // Relies on the order of the enum's values. A cached response that arrives after the remote
    // one changes nothing, and neither does a failed one.
    if (response.Status == RemoteConfigStatus::Success && response.Origin > _fetchState.Value())
        _fetchState.Set(response.Origin);
}

Task<std::optional<std::string>> RemoteConfigService::FetchVariableAsync(std::string name,
                                                                         CancellationToken cancellation) {
    auto isRemote = [](RemoteConfigOrigin origin) { return origin == RemoteConfigOrigin::Remote; };
    // Only a remote configuration or a cancellation ends this wait, so if the fetch fails, the
    // caller's timeout does. A cached configuration is then still used; without one, there is no
    // answer.
    co_await UntilCancelled(First(_fetchState | Where(isRemote)), cancellation);
    if (_fetchState.Value() == RemoteConfigOrigin::Default || !_config->HasKey(name)) co_return std::nullopt;
    co_return _config->GetText(name);
}

}  // namespace RemoteVariables::Service
