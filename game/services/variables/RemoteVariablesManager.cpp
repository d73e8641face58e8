/*
 * Decides a variable's value at its first request and shares it through a promise. `GetAsync`
 * looks for that promise in `_cachedPromises`; if there is none, `GetVariableInternal` fetches the
 * server's text, lets `DecideValue` weigh it against the stored value and the default, stores and
 * reports the result, and then sets the promise. Decisions wait for `_readyPromise`, which
 * `BecomeReady` sets, but no longer than the request's timeout. `Construct` must run first, as it
 * sets the services and the storage that the rest uses.
 */
#include "game/services/variables/RemoteVariablesManager.h"

#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/flow/Operators.h"
#include "engine/flow/TaskCombinators.h"
#include "game/app/storage/IAppValidationModel.h"
#include "game/services/analytics/IAnalyticsProfile.h"
#include "game/services/variables/IRemoteVariablesService.h"
#include "game/services/variables/ObjectStorage.h"
#include "game/services/variables/PreferencesStorage.h"
#include "game/services/variables/RemoteVariablesSettings.h"
#include "game/services/variables/ValuesRange.h"

namespace RemoteVariables {

static const std::string LogPrefix = "[RemoteVariablesManager]";

// Takes the promise by value, so that a waiting coroutine keeps its own copy even if `GetAsync`
// replaces the one in the map.
template <class T>
static Task<T> WaitForResult(Promise<T> promise) {
    co_return co_await promise;
}

static Task<> WaitFor(Promise<Unit> promise) { co_await promise; }

void RemoteVariablesManager::Construct(Service::IRemoteVariablesService& service,
                                       Corvane::Analytics::IAnalyticsProfile& profile,
                                       Quarro::IAppValidationModel& appValidator,
                                       Quarro::IEncryptedObjectStorage& objectStorage,
                                       Preferences& preferences, Device& device) {
    _remoteStorage = &service;
    _analyticsProfile = &profile;
    auto settings = RemoteVariablesSettings::Instance();
    if (settings->StorageType == StorageTypeEnum::ObjectStorage) {
        _localStorage =
            std::make_unique<Storage::ObjectStorage>(settings->ObjectStorageName, objectStorage, device);
    } else {
        // The id is the encryption key, so values stored under an id that changes later couldn't
        // be read back. An empty id turns storing off instead.
        _localStorage = std::make_unique<Storage::PreferencesStorage>(
            preferences, device.IsIdPermanent() ? device.Id() : "");
    }
    // This comes last because `BecomeReady` uses `_localStorage`.
    _disposables.Run(BecomeReady(appValidator), "the start of the remote variables");
}

Task<> RemoteVariablesManager::BecomeReady(Quarro::IAppValidationModel& appValidator) {
    Task<> storage = _localStorage->Initialize();
    Task<> validation = appValidator.ValidationPromise();
    // Wait for both, even if they fail.
    co_await storage.WhenDone();
    co_await validation.WhenDone();
    // Before the first frame, other services may still be starting, so don't decide any value yet.
    if (Clocks::Current().Now(TimeKind::Real) == 0) co_await Yield();
    _readyPromise.Set();
}

// Enums are requested through this method too, so they are cached, parsed and stored as `int`.
Task<int> RemoteVariablesManager::GetIntAsync(const std::string& name, int def, float timeout,
                                              CancellationToken userToken) {
    return GetAsync<int>(name, def, TryParseIntValue, timeout, std::move(userToken));
}
Task<float> RemoteVariablesManager::GetFloatAsync(const std::string& name, float def, float timeout,
                                                  CancellationToken userToken) {
    return GetAsync<float>(name, def, TryParseFloatValue, timeout, std::move(userToken));
}
Task<bool> RemoteVariablesManager::GetBoolAsync(const std::string& name, bool def, float timeout,
                                                CancellationToken userToken) {
    return GetAsync<bool>(name, def, TryParseBoolValue, timeout, std::move(userToken));
}

template <class T>
Task<T> RemoteVariablesManager::GetAsync(const std::string& name, T def, ValueParser<T> parser, float timeout,
                                         CancellationToken userToken) {
    auto cached = _cachedPromises.find(name);
    if (cached != _cachedPromises.end()) {
        if (auto* promise = std::get_if<Promise<T>>(&cached->second)) return WaitForResult(*promise);
        Log::Write(LogLevel::Exception, Format("Unable to reuse cached promise for variable {0} of type {1}.",
                                               name, TypeName<T>()));
    }
    Promise<T> promise;
    // Enter the promise before the work starts, so that another request for this name joins it and
    // doesn't draw a second value. After a type mismatch, this replaces the old promise.
    _cachedPromises.insert_or_assign(name, promise);
    _disposables.Run(GetVariableInternal<T>(name, def, parser, promise, timeout, std::move(userToken)),
                     "a remote variable");
    return WaitForResult(promise);
}

// Takes `name` by value because this coroutine can outlive the string that was given to
// `GetAsync`.
template <class T>
Task<> RemoteVariablesManager::GetVariableInternal(std::string name, T def, ValueParser<T> parser,
                                                   Promise<T> promise, float timeout,
                                                   CancellationToken userToken) {
    std::string text =
        co_await FetchAndWaitUntilReady(name, timeout < 0 ? DefaultTimeout : timeout, userToken);
    LabeledValue<T> value = DecideValue(name, def, parser, text);
    // A default is stored like any other value, so in the next run it counts as the stored one,
    // even if `def` has changed by then.
    try {
        _localStorage->Set(name, value);
        _analyticsProfile->Set(name, value.ToString());
    } catch (...) {
        // Callers still get the value.
        Log::Exception(LogPrefix + " Unable to keep variable " + name, std::current_exception());
    }
    // This must be reached even if storing fails, because all requests for this name wait for it.
    promise.Set(value.Value);
}

// Uses real time: the game may be paused while it waits for the answer.
Task<std::string> RemoteVariablesManager::FetchAndWaitUntilReady(std::string name, float timeout,
                                                                 CancellationToken userToken) {
    // One source ends both waits below, whether the timer or the user cancels it. With a timeout
    // of 1 s, a fetch that takes 0.7 s leaves 0.3 s for `_readyPromise`.
    CancellationSource request({userToken});
    // Declared after `request` so that it is destroyed first: its callback refers to `request`.
    Subscription timer = Timer(timeout, TimeKind::Real).Subscribe([&request] { request.Cancel(); });
    std::string text;
    try {
        // An empty text stands for no offer, so a variable that is set to an empty text remotely
        // counts as missing.
        text = (co_await _remoteStorage->FetchVariableAsync(name, request.Token())).value_or("");
    } catch (...) {
        Log::Exception(LogPrefix + " Unable to fetch variable " + name, std::current_exception());
    }
    co_await UntilCancelled(WaitFor(_readyPromise), request.Token());
    co_return text;
}

template <class T>
LabeledValue<T> RemoteVariablesManager::DecideValue(const std::string& name, T def, ValueParser<T> parser,
                                                    const std::string& text) {
    LabeledValue<T> value{def, std::nullopt};
    bool isStored = false;
    try {
        if (_localStorage->HasValue(name)) {
            value = _localStorage->Get<T>(name);
            // Set only once reading has succeeded. A value that can't be read counts as not
            // stored, so a new one may be drawn, and the caller then writes over it.
            isStored = true;
        }
    } catch (const std::exception& error) {
        Log::Write(LogLevel::Exception, LogPrefix + " Unable to read variable " + name +
                                            " from storage! Exception message: " + error.what());
    }
    if (text.empty()) return value;
    std::optional<ValuesRange<T>> range = ValuesRange<T>::Parse(text, parser);
    // Text that can't be parsed is treated like no text: the stored value or the default stays.
    if (!range || range->IsEmpty()) return value;
    return isStored ? range->ValidateValue(value) : range->GetValue();
}

}  // namespace RemoteVariables
