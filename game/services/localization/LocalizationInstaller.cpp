/*
 * A single binding, marked `AtStart`, registers `TranslationManager` with the container that the
 * caller passes in.
 */
#include "game/services/localization/LocalizationInstaller.h"

#include "engine/inject/Container.h"
#include "game/services/localization/TranslationManager.h"

namespace Installers {

void LocalizationInstaller::InstallBindings(Container& container) {
    container.Bind<Corvane::SDK::Localization::TranslationManager>().AtStart();
}

}  // namespace Installers
