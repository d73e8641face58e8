/*
 * Binds the manager that shows advertisements and the proxy that forwards the game's calls to it.
 */
#include "game/services/ads/AdsInstaller.h"

#include "engine/inject/Container.h"
#include "game/services/ads/AdsProxy.h"

namespace Installers {

void AdsInstaller::InstallBindings(Container& container) {
    container.Bind<Corvane::Ads::AdsManager>().AtStart();
    container.Bind<Quarro::Ads::AdsProxy>().AtStart();
}

}  // namespace Installers
