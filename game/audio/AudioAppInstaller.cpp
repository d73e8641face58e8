/*
 * Makes the sound manager available through `IAudio` rather than its own type, made from the given
 * template, and binds vibration next to it.
 */
#include "game/audio/AudioAppInstaller.h"

#include "engine/scene/BoundObject.h"
#include "game/audio/AudioManager.h"
#include "game/audio/Vibration.h"

namespace Installers {

using namespace Quarro;

void AudioAppInstaller::InstallBindings(Container& container,
                                        const std::shared_ptr<Template>& managerTemplate) {
    container.Bind<AudioManager>()
        .As<IAudio>()
        .NotAsItself()
        .From(CopyFactory<AudioManager>(managerTemplate))
        .AtStart();
    container.Bind<Vibration>();
}

}  // namespace Installers
