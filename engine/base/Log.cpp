#include "engine/base/Log.h"

#include <cstdio>
#include <mutex>
#include <utility>
#include <vector>

namespace Engine::Log {

namespace {

// A failure that has been logged, and the first and last frames in which it occurred.
struct Failure {
    std::string Line;
    std::uint64_t FirstFrame;
    std::uint64_t LastFrame;
};

struct State {
    std::recursive_mutex Lock;
    std::vector<std::pair<int, std::function<void(const LogLine&)>>> Listeners;
    int LastListenerNumber = 0;
    LogLevel PrintLevel = LogLevel::Info;
    std::uint64_t Frame = 0;
    std::vector<Failure> Failures;
};

// Never destroyed, because destructors of static objects may still write to the log.
State& SharedState() {
    static State* state = new State;
    return *state;
}

// Returns whether the failure has been repeating since an earlier frame.
bool RecordFailure(State& state, const std::string& line) {
    // A failure that hasn't occurred for this many frames counts as new, and is logged again.
    constexpr std::uint64_t QuietFrames = 10;
    std::erase_if(state.Failures,
                  [&](const Failure& failure) { return failure.LastFrame + QuietFrames < state.Frame; });
    for (Failure& failure : state.Failures) {
        if (failure.Line != line) continue;
        failure.LastFrame = state.Frame;
        return failure.FirstFrame != state.Frame;
    }
    state.Failures.push_back({line, state.Frame, state.Frame});
    return false;
}

constexpr const char* LevelNames[] = {"info", "warning", "error", "exception"};

}  // namespace

void Write(LogLevel level, std::string_view text) {
    State& state = SharedState();
    std::lock_guard guard(state.Lock);
    if (level >= state.PrintLevel) {
        std::fprintf(stderr, "%s: %.*s\n", LevelNames[static_cast<int>(level)], static_cast<int>(text.size()),
                     text.data());
    }
    LogLine line{level, std::string(text)};
    // A copy, because a listener may stop listening while it is being called.
    auto listeners = state.Listeners;
    for (auto& [number, listener] : listeners) listener(line);
}

void Info(std::string_view text) { Write(LogLevel::Info, text); }
void Warning(std::string_view text) { Write(LogLevel::Warning, text); }
void Error(std::string_view text) { Write(LogLevel::Error, text); }

void Exception(std::string_view activity, const std::exception_ptr& error) {
    std::string line = std::string(activity) + ": " + MessageOf(error);
    State& state = SharedState();
    std::lock_guard guard(state.Lock);
    const bool isRepeating = RecordFailure(state, line);
    if (!isRepeating) Write(LogLevel::Exception, line);
}

void BeginFrame(std::uint64_t frame) {
    State& state = SharedState();
    std::lock_guard guard(state.Lock);
    state.Frame = frame;
    if (frame == 0) state.Failures.clear();
}

std::string MessageOf(const std::exception_ptr& error) {
    if (!error) return "no error";
    try {
        std::rethrow_exception(error);
    } catch (const std::exception& e) {
        return e.what();
    } catch (...) {
        return "unknown error";
    }
}

int Listen(std::function<void(const LogLine&)> listener) {
    State& state = SharedState();
    std::lock_guard guard(state.Lock);
    state.Listeners.emplace_back(++state.LastListenerNumber, std::move(listener));
    return state.LastListenerNumber;
}

void StopListening(int number) {
    State& state = SharedState();
    std::lock_guard guard(state.Lock);
    std::erase_if(state.Listeners, [number](const auto& entry) { return entry.first == number; });
}

void SetPrintLevel(LogLevel level) {
    State& state = SharedState();
    std::lock_guard guard(state.Lock);
    state.PrintLevel = level;
}

}  // namespace Engine::Log
