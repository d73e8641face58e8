#include "game/services/connectivity/ConnectivityChecker.h"

#include "engine/device/Ping.h"
#include "engine/flow/TaskCombinators.h"
#include "game/app/log/Log.h"
#include "game/services/connectivity/ConnectivitySettings.h"

namespace Corvane::SDK::Connectivity {

using enum ConnectionState;

// A public DNS server that can be reached from almost anywhere.
static constexpr const char* Address = "1.1.1.1";
static constexpr double PingTimeoutSeconds = 9;
static constexpr int DisconnectedPeriodSeconds = 5;

static void LogVerbose(const std::string& text) { Core::Log::Verbose("Connectivity", text); }

void ConnectivityChecker::Construct(Ping& ping, World& world) {
    _ping = &ping;
    _events = &world.System<ExEvent::EventDispatcher>();
    _disposables.Run(Watch(), "watching the connection");
}

Task<> ConnectivityChecker::Watch() {
    auto settings = ConnectivitySettings::Instance();
    co_await Delay(settings->FirstCheck, TimeKind::Real);
    while (true) {
        std::optional<bool> answer = co_await WithTimeLimit(_ping->CanReach(Address), PingTimeoutSeconds);
        HandlePingResult(answer.value_or(false), settings->RetriesUntilDisconnected);
        int pause = _state == FailureMode    ? settings->RetryPeriod
                    : _state == Disconnected ? DisconnectedPeriodSeconds
                                             : settings->CheckPeriod;
        // Without this, a period of 0 in the settings could freeze the game, since `Delay(0)` doesn't wait.
        co_await Yield();
        co_await Delay(pause, TimeKind::Real);
    }
}

void ConnectivityChecker::HandlePingResult(bool hasAnswer, int retriesUntilDisconnected) {
    if (hasAnswer) {
        _retryCount = 0;
        ChangeState(Connected);
        return LogVerbose("Connection is ok");
    }
    if (_state == Disconnected) return;
    LogVerbose(_state == FailureMode ? "Connection problems, retry count: " + std::to_string(_retryCount)
                                     : "Connection problems, entering failure mode");
    ChangeState(++_retryCount > retriesUntilDisconnected ? Disconnected : FailureMode);
}

void ConnectivityChecker::ChangeState(ConnectionState state) {
    // Short failures aren't reported, nor is the recovery from them. So nothing is sent if the very first
    // check fails and the second succeeds.
    ConnectionState previous = std::exchange(_state, state);
    if (state == previous || state == FailureMode || (state == Connected && previous == FailureMode)) return;
    bool isConnected = state == Connected;
    LogVerbose(isConnected ? "Internet connection detected" : "Disconect detected");
    if (isConnected) {
        _events->CallAsync(OnConnected());
    } else {
        _events->CallAsync(OnDisconnected());
    }
    if (_stateChangedCallback) _stateChangedCallback(isConnected);
}

}  // namespace Corvane::SDK::Connectivity
