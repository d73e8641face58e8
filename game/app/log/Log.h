#pragma once

#include "game/app/log/LogSettings.h"

#include <exception>
#include <string_view>

// Named loggers, each with its own level in `LogSettings`. They write to the engine's log; the first use in a
// run also starts copying that log to a file. Main thread only.
namespace Corvane::SDK::Core::Log {

inline constexpr std::string_view DefaultLogger = "Default";

LogLevel LevelForLogger(std::string_view loggerName);
// Whether the function `Verbose` logs anything: only at the level `All`, not at `LogLevel::Verbose`.
bool IsVerbose(std::string_view loggerName = DefaultLogger);

void Verbose(std::string_view loggerName, std::string_view message);
void Info(std::string_view loggerName, std::string_view message);
void Warn(std::string_view loggerName, std::string_view message);
void Error(std::string_view loggerName, std::string_view message);
// Logs the message and the exception in one line, then the exception alone in the next. Without a message,
// only the second line is written; without an exception, only the first.
void Exception(std::string_view loggerName, std::string_view message,
               const std::exception_ptr& exception = {});

inline void Verbose(std::string_view message) { Verbose(DefaultLogger, message); }
inline void Info(std::string_view message) { Info(DefaultLogger, message); }
inline void Warn(std::string_view message) { Warn(DefaultLogger, message); }
inline void Error(std::string_view message) { Error(DefaultLogger, message); }
inline void Exception(std::string_view message) { Exception(DefaultLogger, message); }
inline void Exception(std::string_view message, const std::exception_ptr& exception) {
    Exception(DefaultLogger, message, exception);
}
inline void Exception(const std::exception_ptr& exception) { Exception(DefaultLogger, {}, exception); }

}  // namespace Corvane::SDK::Core::Log
