#pragma once

#include "engine/base/EnumNames.h"
#include "engine/flow/Task.h"
#include "game/services/events/EventDispatcher.h"

#include <functional>

namespace Engine {
class Ping;
}

namespace Corvane::SDK::Connectivity {

// Sent through the `EventDispatcher` when the internet becomes reachable, and when it no longer is.
struct OnConnected : ExEvent::BaseEvent {};
struct OnDisconnected : ExEvent::BaseEvent {};

NAMED_ENUM(ConnectionState, Start = 0, Connected = 1, FailureMode = 2, Disconnected = 3)

// Regularly checks whether the internet can be reached. Only starts once a class asks the container for it,
// and no class in the game does.
class ConnectivityChecker {
public:
    void Construct(Ping& ping, World& world);

    // The callback gets true when a connection is found and false when it is lost. There is only one: a
    // second callback replaces the first.
    void Init(std::function<void(bool)> stateChangedCallback) {
        _stateChangedCallback = std::move(stateChangedCallback);
    }
    ConnectionState State() const { return _state; }

private:
    Task<> Watch();
    void HandlePingResult(bool hasAnswer, int retriesUntilDisconnected);
    void ChangeState(ConnectionState state);

    Ping* _ping = nullptr;
    ExEvent::EventDispatcher* _events = nullptr;
    ConnectionState _state = ConnectionState::Start;
    // The number of failed checks in a row. Stops counting in the state `Disconnected`.
    int _retryCount = 0;
    std::function<void(bool)> _stateChangedCallback;
    Disposables _disposables;
};

}  // namespace Corvane::SDK::Connectivity
