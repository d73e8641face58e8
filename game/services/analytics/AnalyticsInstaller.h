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

// The types of analytics networks. Only `Attribution` and `ProductAnalytics` are supported.
NAMED_ENUM(AnalyticsTypeEnum, GameTelemetry = 0, Attribution = 1, CloudAnalytics = 2, ProductAnalytics = 3)

// Binds analytics for the whole app. Its asset lists the networks that get events on each platform, and the
// keys that they need.
class AnalyticsInstaller {
public:
    struct PlatformSettings {
        static void Describe(Description<PlatformSettings>& fields);
        DevicePlatform Platform = DevicePlatform::Standalone;
        Adapters::NetworkConfig Config;
    };
    struct NetworkSettings {
        static void Describe(Description<NetworkSettings>& fields);
        AnalyticsTypeEnum Network = AnalyticsTypeEnum::GameTelemetry;
        std::vector<PlatformSettings> Platforms;
    };
    static void Describe(Description<AnalyticsInstaller>& fields);

    std::vector<NetworkSettings> Networks;

    // The device and the services behind the networks must be bound first.
    void InstallBindings(Container& container) const;
};

}  // namespace Corvane::Analytics
