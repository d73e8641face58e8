/*
 * Chooses the analytics networks for the current device from an asset and binds an adapter for
 * each. The `Describe` functions follow the nesting of the data: networks, then their platforms,
 * then the id and secret for each platform. The adapters are bound as `INetwork`, which is how
 * `AnalyticsManager` receives them all.
 */
#include "game/services/analytics/AnalyticsInstaller.h"

#include "engine/data/AssetField.h"
#include "engine/data/AssetType.h"
#include "engine/device/Attribution.h"
#include "engine/device/ProductAnalytics.h"
#include "engine/inject/Container.h"
#include "game/services/analytics/AnalyticsManager.h"
#include "game/services/analytics/AttributionAnalyticsAdapter.h"
#include "game/services/analytics/ProductAnalyticsAdapter.h"

namespace Corvane::Analytics {

REGISTER_ASSET(AnalyticsInstaller, "Settings/AnalyticsInstaller");

namespace Adapters {
// A free function in the namespace of `NetworkConfig`, where argument-dependent lookup can find
// it.
static void Describe(Description<NetworkConfig>& fields) {
    fields.Add("Id", &NetworkConfig::Id).Add("Secret", &NetworkConfig::Secret);
}
}  // namespace Adapters

void AnalyticsInstaller::PlatformSettings::Describe(Description<PlatformSettings>& fields) {
    fields.Add("Platform", &PlatformSettings::Platform).Add("Config", &PlatformSettings::Config);
}

void AnalyticsInstaller::NetworkSettings::Describe(Description<NetworkSettings>& fields) {
    fields.Add("Network", &NetworkSettings::Network).Add("Platforms", &NetworkSettings::Platforms);
}

void AnalyticsInstaller::Describe(Description<AnalyticsInstaller>& fields) {
    fields.Add("Networks", &AnalyticsInstaller::Networks);
}

// Binds the adapter only as `INetwork`, so it can't be requested by its own type. The container
// owns it. The service is fetched right here, not when the adapter is first used, so it must
// already be bound.
template <class Adapter, class Service>
static void BindNetwork(Container& container, const Adapters::NetworkConfig& config) {
    container.Bind<Adapter>().template As<Adapters::INetwork>().NotAsItself().Own(
        std::make_unique<Adapter>(config, container.Get<Service>()));
}

void AnalyticsInstaller::InstallBindings(Container& container) const {
    using namespace Adapters;
    DevicePlatform currentPlatform = container.Get<Device>().Platform();
    for (const NetworkSettings& network : Networks) {
        for (const PlatformSettings& platform : network.Platforms) {
            // The loop goes on after a match, so each matching entry binds an adapter of its own,
            // even if a platform is listed twice.
            if (platform.Platform != currentPlatform) continue;
            // A network of any other type matches neither test and is skipped without a message.
            if (network.Network == AnalyticsTypeEnum::ProductAnalytics)
                BindNetwork<ProductAnalyticsAdapter, ProductAnalytics>(container, platform.Config);
            if (network.Network == AnalyticsTypeEnum::Attribution)
                BindNetwork<AttributionAnalyticsAdapter, Attribution>(container, platform.Config);
        }
    }
    // Bound even if no network matches. The game's events then go to an empty list, and
    // `IAnalyticsProfile` can still be requested.
    container.Bind<AnalyticsManager>().As<IAnalyticsProfile>().AtStart();
}

}  // namespace Corvane::Analytics
