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

    // Returns the variable's value, which stays the same for the whole run. Waits until it has been decided:
    // for at most 1 s, unless the first call gives a different timeout.
    Task<T> GetAsync(float timeout = -1, CancellationToken cancellation = {}) const {
        return _config->CreateValueRequestAsync(*_manager, timeout, std::move(cancellation));
    }
    // Returns the default from the variable's asset, without waiting.
    Task<T> GetDefaultAsync() const { co_return _config->Default.GetValue(); }
    // Stores a value for this device: see `RemoteVariablesManager::SetToLocalStorage`.
    void SetLocal(T value) const { _manager->SetToLocalStorage(Name(), value); }

    // Returns a separate variable with the same default, whose name ends in `suffix`. For example, each
    // cutscene has its own `SkipCutscene` variable.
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
