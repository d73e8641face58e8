/*
 * Maps interfaces to the classes that implement them, and offers three models of the achievement
 * manager as separate promises. Code that needs only one of these models can ask for its promise
 * and doesn't have to know the manager.
 */
#include "game/meta/MetaAppInstaller.h"

#include "engine/data/Preferences.h"
#include "engine/device/Device.h"
#include "engine/device/StandInGamesService.h"
#include "engine/device/StandInStoreRating.h"
#include "engine/inject/Container.h"
#include "game/app/AppModel.h"
#include "game/app/storage/IAppValidationModel.h"
#include "game/app/storage/IEncryptedObjectStorage.h"
#include "game/economy/inventory/InventoryManager.h"
#include "game/meta/TutorialManager.h"
#include "game/meta/achievements/AchievementManager.h"
#include "game/meta/achievements/AppEventsBinder.h"
#include "game/meta/engagement/GPGSocialManager.h"
#include "game/meta/engagement/RateMyAppManager.h"
#include "game/meta/notifications/NotificationManager.h"

namespace Installers {

using namespace Quarro;

void MetaAppInstaller::InstallBindings(Container& container) {
    // `TutorialManager` subscribes to scene loads in its `Construct`, so it must not wait for
    // someone to ask for it, or it could miss the map's first load.
    container.Bind<TutorialManager>().As<ITutorialFlow>().As<IMessengerTriggerHandler>().AtStart();
    container.Bind<StandInGamesService>().As<GamesService>().NotAsItself();
    container.Bind<StandInStoreRating>().As<StoreRating>().NotAsItself();
    container.Bind<GPGSocialManager>().As<ISocialManager>().NotAsItself().AtStart();
    container.Bind<RateMyAppManager>().AtStart();
    container.Bind<AchievementManager>().AtStart();
    container.Bind<AchievementProgressPromise>().From(
        [](Container& c) { return c.Get<AchievementManager>().GetProgressModelAsync(); });
    container.Bind<EventCounterPromise>().From(
        [](Container& c) { return c.Get<AchievementManager>().GetEventsModelAsync(); });
    container.Bind<AchievementsUiPromise>().From(
        [](Container& c) { return c.Get<AchievementManager>().GetUiModelAsync(); });
    container.Bind<AppEventsBinder>().AtStart();
    container.Bind<NotificationManager>().As<INotificationManager>().AtStart();
}

}  // namespace Installers
