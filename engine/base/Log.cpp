#include "engine/base/Log.h"

#include <cstdio>
#include <mutex>
#include <utility>
#include <vector>

namespace Engine::Log {

namespace {

struct State {
    std::recursive_mutex Lock;
    std::vector<std::pair<int, std::function<void(const LogLine&)>>> Listeners;
    int LastNumber = 0;
    LogLevel PrintFrom = LogLevel::Info;
};

// Never destroyed: the last lines come from destructors of statics.
State& Shared() {
    static State* state = new State;
    return *state;
}

constexpr const char* LevelNames[] = {"info", "warning", "error", "exception"};

}  // namespace

void Write(LogLevel level, std::string_view text) {
    State& state = Shared();
    std::lock_guard guard(state.Lock);
    if (level >= state.PrintFrom) {
        std::fprintf(stderr, "%s: %.*s\n", LevelNames[static_cast<int>(level)], static_cast<int>(text.size()),
                     text.data());
    }
    LogLine line{level, std::string(text)};
    // A copy: a listener may stop listening from inside.
    auto listeners = state.Listeners;
    for (auto& [number, listener] : listeners) listener(line);
}

void Info(std::string_view text) { Write(LogLevel::Info, text); }
void Warning(std::string_view text) { Write(LogLevel::Warning, text); }
void Error(std::string_view text) { Write(LogLevel::Error, text); }

void Exception(std::string_view during, const std::exception_ptr& error) {
    Write(LogLevel::Exception, std::string(during) + ": " + Describe(error));
}

std::string Describe(const std::exception_ptr& error) {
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
    State& state = Shared();
    std::lock_guard guard(state.Lock);
    state.Listeners.emplace_back(++state.LastNumber, std::move(listener));
    return state.LastNumber;
}

void StopListening(int number) {
    State& state = Shared();
    std::lock_guard guard(state.Lock);
    std::erase_if(state.Listeners, [number](const auto& entry) { return entry.first == number; });
}

void PrintFrom(LogLevel level) {
    State& state = Shared();
    std::lock_guard guard(state.Lock);
    state.PrintFrom = level;
}

}  // namespace Engine::Log
