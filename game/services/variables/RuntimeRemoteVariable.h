#pragma once

#include "game/services/variables/VariableConfig.h"

namespace RemoteVariables::Variables {

// One variable as the game reads it: `int limit = co_await variables.EnergyLimit.GetAsync();`
template <class T>
class RuntimeRemoteVariable {
public:
    using Config = TypedVariableConfig<T>;

    RuntimeRemoteVariable() = default;
    RuntimeRemoteVariable(std::shared_ptr<const Config> config, RemoteVariablesManager& manager)
        : _config(std::move(config)), _manager(&manager) {}

    const std::string& Name() const { return _config->Name; }

    // The answer stays the same for the whole run. Only the first call may have to wait, for 1 s at most
    // unless a different timeout is given.
    Task<T> GetAsync(float timeout = -1, CancellationToken cancellation = {}) const {
        return _config->CreateValueRequestAsync(*_manager, timeout, std::move(cancellation));
    }
    // Ignores the device's value and the remote texts. Never waits.
    Task<T> GetDefaultAsync() const { co_return _config->Default.GetValue(); }
    // Takes effect in the next run.
    void SetLocal(T value) const { _manager->SetToLocalStorage(Name(), value); }

    // Returns a separate variable with the same default, for one of many things, such as a single cutscene.
    RuntimeRemoteVariable WithSuffix(std::string_view suffix) const {
        auto config = std::make_shared<Config>(*_config);
        config->Name += suffix;
        return {std::move(config), *_manager};
    }

private:
    std::shared_ptr<const Config> _config;
    RemoteVariablesManager* _manager = nullptr;
};

}  // namespace RemoteVariables::Variables
