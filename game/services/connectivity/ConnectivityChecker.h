#pragma once

#include "engine/base/EnumNames.h"
#include "engine/flow/Task.h"
#include "game/services/events/EventDispatcher.h"

#include <functional>

namespace Engine {
class Ping;
}

namespace Corvane::SDK::Connectivity {

// What the dispatcher tells of the connection.
struct OnConnected : ExEvent::BaseEvent {};
struct OnDisconnected : ExEvent::BaseEvent {};

NAMED_ENUM(ConnectionState, Start = 0, Connected = 1, FailureMode = 2, Disconnected = 3)

// Looks now and then whether the internet can be reached. Runs from when it is first asked for.
class ConnectivityChecker {
public:
    void Construct(Ping& ping, World& world);

    // Calls with true when a connection is found and with false when it is lost. One caller only; a second
    // takes the first one's place.
    void Init(std::function<void(bool)> stateChangedCallback) {
        _stateChangedCallback = std::move(stateChangedCallback);
    }
    ConnectionState State() const { return _state; }

private:
    Task<> Watch();
    void Take(bool hasAnswer, int retriesUntilDisconnected);
    void ChangeState(ConnectionState state);

    Ping* _ping = nullptr;
    ExEvent::EventDispatcher* _events = nullptr;
    ConnectionState _state = ConnectionState::Start;
    // Failures since the last success.
    int _retryCount = 0;
    std::function<void(bool)> _stateChangedCallback;
    Disposables _disposables;
};

}  // namespace Corvane::SDK::Connectivity
