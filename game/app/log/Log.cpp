/*
 * Filters messages by the level of their logger and passes the rest, with a prefix for the
 * severity, to the engine's log. The level is looked up again for each message.
 */
#include "game/app/log/Log.h"

#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "game/app/log/LogFile.h"

namespace Corvane::SDK::Core::Log {

namespace {

// The logger's level is a threshold that includes itself: a logger at Warning passes Warn calls.
bool IsLogged(std::string_view loggerName, LogLevel level) { return LevelForLogger(loggerName) <= level; }

}  // namespace

LogLevel LevelForLogger(std::string_view loggerName) {
    // Comes before the settings are loaded, so that what the engine logs during loading can reach
    // the file too. It runs on every lookup, even if the message is then dropped.
    LogFile::Begin();
    std::shared_ptr<const LogSettings> settings;
    try {
        settings = LogSettings::Instance();
    } catch (const std::exception&) {
        // Without its settings, a logger still reports errors.
        settings = std::make_shared<LogSettings>();
    }
    return settings->GetEnvironmentConfig().GetLevel(loggerName);
}

bool IsVerbose(std::string_view loggerName) { return IsLogged(loggerName, LogLevel::All); }

void Verbose(std::string_view loggerName, std::string_view message) {
    if (IsLogged(loggerName, LogLevel::All)) Engine::Log::Info(Format("V [{0}]: {1}", loggerName, message));
}

void Info(std::string_view loggerName, std::string_view message) {
    if (IsLogged(loggerName, LogLevel::Information))
        Engine::Log::Info(Format("I [{0}]: {1}", loggerName, message));
}

void Warn(std::string_view loggerName, std::string_view message) {
    if (IsLogged(loggerName, LogLevel::Warning))
        Engine::Log::Warning(Format("W [{0}]: {1}", loggerName, message));
}

void Error(std::string_view loggerName, std::string_view message) {
    if (IsLogged(loggerName, LogLevel::Error))
        Engine::Log::Error(Format("E [{0}]: {1}", loggerName, message));
}

// For the logger "Default", the message "load failed" and the cause "bad id", this writes "EX
// [Default]: bad id load failed" and then "bad id". With neither a message nor an exception, it
// writes nothing.
void Exception(std::string_view loggerName, std::string_view message, const std::exception_ptr& exception) {
    if (!IsLogged(loggerName, LogLevel::Exception)) return;
    std::string cause = exception ? Engine::Log::MessageOf(exception) : "";
    if (!message.empty())
        Engine::Log::Write(Engine::LogLevel::Exception,
                           Format("EX [{0}]: {1} {2}", loggerName, cause, message));
    if (exception) Engine::Log::Write(Engine::LogLevel::Exception, cause);
}

}  // namespace Corvane::SDK::Core::Log
