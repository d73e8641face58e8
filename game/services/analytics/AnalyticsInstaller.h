#pragma once

#include "engine/base/EnumNames.h"
#include "engine/data/Description.h"
#include "engine/device/Device.h"
#include "game/services/analytics/INetwork.h"

#include <vector>

namespace Engine {
class Container;
}

namespace Corvane::Analytics {

// Kinds of networks. Only attribution and product analytics are in use.
NAMED_ENUM(AnalyticsTypeEnum, GameTelemetry = 0, Attribution = 1, CloudAnalytics = 2, ProductAnalytics = 3)

// Analytics, for the whole run. An asset: it says which networks hear of the game on which platform, and the
// keys they want.
class AnalyticsInstaller {
public:
    struct PlatformSettings {
        static void Describe(Description<PlatformSettings>& fields);
        Engine::Platform Platform = Engine::Platform::Standalone;
        Adapters::NetworkConfig Config;
    };
    struct NetworkSettings {
        static void Describe(Description<NetworkSettings>& fields);
        AnalyticsTypeEnum Network = AnalyticsTypeEnum::GameTelemetry;
        std::vector<PlatformSettings> Platforms;
    };
    static void Describe(Description<AnalyticsInstaller>& fields);

    std::vector<NetworkSettings> Networks;

    // The device and the services behind the networks must be bound before.
    void InstallBindings(Container& container) const;
};

}  // namespace Corvane::Analytics
