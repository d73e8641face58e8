/*
 * Registers the log settings as an asset, lists the fields it is read from, and finds the level
 * that applies to a logger's name.
 */
#include "game/app/log/LogSettings.h"

#include <algorithm>

namespace Corvane::SDK::Core {

REGISTER_ASSET(LogSettings, LogSettings::GetResourcePath());

LogLevel LogSettings::EnvironmentConfiguration::GetLevel(std::string_view loggerName) const {
    auto logger = std::ranges::find(Loggers, loggerName, &LoggerConfiguration::Name);
    // "Default" gets `DefaultLevel` even if `Loggers` has an entry of that name. If a name occurs
    // twice, the first entry counts. With `DefaultLevel` Error and one entry "Map" at Warning,
    // "Map" gives Warning and "Audio" gives Error.
    return loggerName == "Default" || logger == Loggers.end() ? DefaultLevel : logger->Level;
}

void LogSettings::LoggerConfiguration::Describe(Description<LoggerConfiguration>& fields) {
    fields.Add("Name", &LoggerConfiguration::Name).Add("Level", &LoggerConfiguration::Level);
}

void LogSettings::EnvironmentConfiguration::Describe(Description<EnvironmentConfiguration>& fields) {
    fields.Add("DefaultLevel", &EnvironmentConfiguration::DefaultLevel)
        .Add("Loggers", &EnvironmentConfiguration::Loggers);
}

void LogSettings::Describe(Description<LogSettings>& fields) {
    fields.Add("Production", &LogSettings::Production)
        .Add("Development", &LogSettings::Development)
        .Add("Editor", &LogSettings::Editor);
}

}  // namespace Corvane::SDK::Core
