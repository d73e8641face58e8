#pragma once

#include "engine/base/EnumNames.h"
#include "engine/data/Description.h"
#include "game/app/ScriptableSettings.h"

#include <vector>

namespace Corvane::SDK::Core {

NAMED_ENUM(LogLevel, All = 0, Verbose = 1, Information = 2, Warning = 3, Error = 4, Exception = 5, None = 6)

// The lowest level that each logger writes.
class LogSettings : public ScriptableSettingsCore<LogSettings> {
public:
    struct LoggerConfiguration {
        static void Describe(Description<LoggerConfiguration>& fields);
        std::string Name = "Name";
        LogLevel Level = LogLevel::Error;
    };
    struct EnvironmentConfiguration {
        static void Describe(Description<EnvironmentConfiguration>& fields);
        // The logger's own level, or the default.
        LogLevel GetLevel(std::string_view loggerName) const;

        LogLevel DefaultLevel = LogLevel::Error;
        std::vector<LoggerConfiguration> Loggers;
    };
    static void Describe(Description<LogSettings>& fields);

    // The game always uses `Production`; the other two have no effect.
    const EnvironmentConfiguration& GetEnvironmentConfig() const { return Production; }

    EnvironmentConfiguration Production;
    EnvironmentConfiguration Development{LogLevel::Information, {}};
    EnvironmentConfiguration Editor{LogLevel::All, {}};
};

}  // namespace Corvane::SDK::Core
