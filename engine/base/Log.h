#pragma once

#include <cstdint>
#include <exception>
#include <functional>
#include <string>
#include <string_view>

namespace Engine {

enum class LogLevel { Info, Warning, Error, Exception };

struct LogLine {
    LogLevel Level = LogLevel::Info;
    std::string Text;
};

// The engine's log. Each line goes to stderr and to all listeners. Any thread may write.
namespace Log {

void Info(std::string_view text);
void Warning(std::string_view text);
void Error(std::string_view text);
// Logs `activity`, then the exception's message. A failure that continues in later frames isn't logged again.
void Exception(std::string_view activity, const std::exception_ptr& error);
void Write(LogLevel level, std::string_view text);

// The exception's message, or "unknown error" if it isn't a std::exception.
std::string MessageOf(const std::exception_ptr& error);

// Called by `Clocks`, so that `Exception` notices failures that continue from frame to frame. Frame 0 begins
// a new run, in which earlier failures are logged again.
void BeginFrame(std::uint64_t frame);

// Calls `listener` with every line, on the thread that wrote it. Other threads can't log until the listener
// is done. Returns the listener's number, for `StopListening`.
int Listen(std::function<void(const LogLine&)> listener);
void StopListening(int number);

// Lines below this level are not printed; listeners still get them.
void SetPrintLevel(LogLevel level);

}  // namespace Log

}  // namespace Engine
