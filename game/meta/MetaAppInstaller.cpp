#include "game/meta/MetaAppInstaller.h"

#include "engine/inject/Container.h"
#include "game/meta/ReturningPlayer.h"
#include "game/meta/SocialManager.h"
#include "game/meta/TutorialManager.h"

namespace Installers {

using namespace Quarro;

void MetaAppInstaller::InstallBindings(Container& container) {
    container.Bind<TutorialManager>().As<ITutorialFlow>().As<IMessengerTriggerHandler>().AtStart();
    container.Bind<ReturningPlayer>().AtStart();
    container.Bind<SocialManager>().As<ISocialManager>().Hidden();
}

}  // namespace Installers
