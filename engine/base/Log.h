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

// The engine's log: one line to stderr each, and to whoever listens. Any thread may write.
namespace Log {

void Info(std::string_view text);
void Warning(std::string_view text);
void Error(std::string_view text);
// What was going on, then what the exception says. What fails frame after frame is told once.
void Exception(std::string_view during, const std::exception_ptr& error);
void Write(LogLevel level, std::string_view text);

// What an exception says, "unknown error" for one that is no std::exception.
std::string Describe(const std::exception_ptr& error);

// The clocks' part: frames count from 0, and nothing has failed before that one.
void BeginFrame(std::uint64_t frame);

// Told of every line, on the thread that wrote it. Returns a number to stop listening with.
int Listen(std::function<void(const LogLine&)> listener);
void StopListening(int number);

// Lines below this level are not printed; listeners still get them.
void PrintFrom(LogLevel level);

}  // namespace Log

}  // namespace Engine
