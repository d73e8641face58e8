#include "game/services/ServicesInstaller.h"

#include "engine/data/AssetField.h"
#include "engine/data/Preferences.h"
#include "engine/device/Device.h"
#include "engine/device/StandInAds.h"
#include "engine/device/StandInAnalytics.h"
#include "engine/device/StandInNotifications.h"
#include "engine/device/StandInRemoteConfig.h"
#include "engine/device/StandInStore.h"
#include "engine/inject/Container.h"
#include "engine/scene/Template.h"
#include "engine/scene/World.h"
#include "game/services/ads/AdsInstaller.h"
#include "game/services/analytics/AnalyticsInstaller.h"
#include "game/services/connectivity/ConnectivityChecker.h"
#include "game/services/localization/LocalizationInstaller.h"
#include "game/services/variables/RemoteVariablesInstaller.h"

namespace Installers {

namespace {

// Creates the window for ad clips when the first clip begins. Later clips use the same window.
class AdClipOpener {
public:
    // Waits for the first clip by subscribing to the seconds that are left. The world and the
    // container are captured by reference and must still exist when that clip begins.
    void Construct(StandInAds& ads, World& world, Container& container) {
        auto open = [this, &world, &container](float secondsLeft) {
            // No clip is running at zero or below, so the subscription is kept and the wait goes
            // on.
            if (secondsLeft <= 0) return;
            // The window handles later clips itself, so this subscription ends when the lambda returns.
            Subscription subscription = std::move(_firstClipSubscription);
            // Placed under the persistent root so that the window survives a change of scene and
            // is there for later clips.
            Assets::Current().Load<Template>("ads/Clip")->Instantiate(world.PersistentRoot(), container);
        };
        _firstClipSubscription = ads.SecondsLeft().Subscribe(open);
    }

private:
    // Holds the subscription only until the first clip begins; after that it is empty, which keeps
    // a second window from being created.
    Subscription _firstClipSubscription;
};

}  // namespace

void ServicesInstaller::InstallBindings(Container& container) {
    Assets& assets = Assets::Current();
    Device& device = container.Get<Device>();
    const std::string& dataFolder = device.DataFolder();

    // The preferences also get the device's FinishWritesRequested, so they can learn when pending
    // writes have to be completed.
    container.Bind<Preferences>().Own(
        std::make_unique<Preferences>(dataFolder + "/preferences", device.FinishWritesRequested));
    LocalizationInstaller().InstallBindings(container);
    container.Bind<RemoteConfig>().Own(std::make_unique<StandInRemoteConfig>(
        assets.PathOf("stand-ins/RemoteConfig", ".json"), dataFolder + "/remote-config"));
    // One object serves under three types: whoever asks for ProductAnalytics or Attribution shares
    // the same instance and the same log.
    container.Bind<StandInAnalytics>().As<ProductAnalytics>().As<Attribution>().Own(
        std::make_unique<StandInAnalytics>(dataFolder + "/events.log"));
    container.Bind<StandInAds>().As<AdMediation>().Own(
        std::make_unique<StandInAds>(*assets.Load<StandInAds::Options>("stand-ins/Ads")));
    // Needs AtStart because no other class can name this type, which is local to this file, and
    // the subscription must exist before the first clip.
    container.Bind<AdClipOpener>().AtStart();
    container.Bind<StandInStore>().As<Store>().Own(std::make_unique<StandInStore>(
        *assets.Load<StandInStore::Options>("stand-ins/Store"), dataFolder + "/store.sold"));
    container.Bind<StandInNotifications>().As<Notifications>().Own(std::make_unique<StandInNotifications>(
        *assets.Load<StandInNotifications::Options>("stand-ins/Notifications")));
    // Shares the network object that the device already has instead of creating one, so the
    // container doesn't own it.
    container.Bind<Ping>().To(container.Get<Device>().Network());
    container.Bind<Corvane::SDK::Connectivity::ConnectivityChecker>();

    // This installer is itself an asset, so its settings come from data, unlike the two below,
    // which are created on the spot.
    assets.Load<Corvane::Analytics::AnalyticsInstaller>("Settings/AnalyticsInstaller")
        ->InstallBindings(container);
    RemoteVariablesInstaller().InstallBindings(container);
    AdsInstaller().InstallBindings(container);
}

}  // namespace Installers
