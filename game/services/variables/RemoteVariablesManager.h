#pragma once

#include "engine/flow/Cancellation.h"
#include "engine/flow/Disposables.h"
#include "game/services/variables/IStorage.h"
#include "game/services/variables/ValueParsers.h"

#include <memory>
#include <type_traits>
#include <unordered_map>
#include <variant>

namespace Engine {
class Device;
class Preferences;
}  // namespace Engine
namespace Quarro {
class IAppValidationModel;
class IEncryptedObjectStorage;
}  // namespace Quarro
namespace Corvane::Analytics {
class IAnalyticsProfile;
}

namespace RemoteVariables {
namespace Service {
class IRemoteVariablesService;
}

// Decides the value of each variable on this device, once per run, and stores it for later runs:
// - The stored value is kept while the remote configuration offers it, or offers nothing for this variable.
// - If no value is stored, or the stored one is no longer offered, a new value is drawn from those offered.
// - The default is used if no value is stored or offered.
//
// The game reads variables through `RemoteVariablesCatalog`.
class RemoteVariablesManager {
public:
    // In seconds; used when the given timeout is negative.
    static constexpr float DefaultTimeout = 1;

    void Construct(Service::IRemoteVariablesService& service, Corvane::Analytics::IAnalyticsProfile& profile,
                   Quarro::IAppValidationModel& appValidator, Quarro::IEncryptedObjectStorage& objectStorage,
                   Preferences& preferences, Device& device);

    // Returns a variable's value. The first call in a run decides it. Later calls return the same value, and
    // ignore all arguments but the name.
    //
    // `timeout` is how many real seconds to wait for the server; infinity means no limit. Neither a timeout
    // nor a cancellation is an error: the value is then decided without the server's answer.
    //
    // Always use the same type for a name. Asking for a different type logs an error and decides the value
    // again.
    Task<int> GetIntAsync(const std::string& name, int def, float timeout = -1,
                          CancellationToken userToken = {});
    Task<float> GetFloatAsync(const std::string& name, float def, float timeout = -1,
                              CancellationToken userToken = {});
    Task<bool> GetBoolAsync(const std::string& name, bool def, float timeout = -1,
                            CancellationToken userToken = {});
    // Returns an enum value, which is stored as a number, both remotely and on the device.
    template <class E>
    requires std::is_enum_v<E> Task<E> GetEnumAsync(std::string name, E def, float timeout = -1,
                                                    CancellationToken userToken = {}) {
        co_return static_cast<E>(
            co_await GetIntAsync(name, static_cast<int>(def), timeout, std::move(userToken)));
    }

    // Stores a value for this device. It is used from the next run on, or in this run if the variable's value
    // hasn't been decided yet. It is ignored if the remote configuration only offers other values.
    template <class T>
    void SetToLocalStorage(const std::string& name, const T& value) {
        if constexpr (std::is_enum_v<T>) {
            _localStorage->Set<int>(name, {static_cast<int>(value), std::nullopt});
        } else {
            _localStorage->Set<T>(name, {value, std::nullopt});
        }
    }

private:
    template <class T>
    Task<T> GetAsync(const std::string& name, T def, ValueParser<T> parser, float timeout,
                     CancellationToken userToken);
    template <class T>
    Task<> GetVariableInternal(std::string name, T def, ValueParser<T> parser, Promise<T> promise,
                               float timeout, CancellationToken userToken);
    template <class T>
    LabeledValue<T> DecideValue(const std::string& name, T def, ValueParser<T> parser,
                                const std::string& text);
    Task<std::string> FetchAndWaitUntilReady(std::string name, float timeout, CancellationToken userToken);
    Task<> BecomeReady(Quarro::IAppValidationModel& appValidator);

    std::unordered_map<std::string, std::variant<Promise<int>, Promise<float>, Promise<bool>>>
        _cachedPromises;
    std::unique_ptr<Storage::IStorage> _localStorage;
    Service::IRemoteVariablesService* _remoteStorage = nullptr;
    Corvane::Analytics::IAnalyticsProfile* _analyticsProfile = nullptr;
    Promise<Unit> _readyPromise;
    Disposables _disposables;
};

}  // namespace RemoteVariables
