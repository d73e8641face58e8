#include "game/app/storage/StorageInstaller.h"

#include "engine/inject/Container.h"
#include "game/app/log/LogFile.h"
#include "game/app/storage/DraftStorage.h"

namespace Installers {

void StorageInstaller::InstallBindings(Container& container) {
    container.Bind<Corvane::SDK::Core::LogFile>().AtStart();
    container.Bind<Quarro::PersistentEncryptedObjectStorage>()
        .As<Quarro::IEncryptedObjectStorage>()
        .NotAsItself()
        .AtStart();
    container.Bind<Quarro::DraftStorage>();
}

}  // namespace Installers
