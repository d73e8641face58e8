#include "game/app/storage/StorageInstaller.h"

#include "engine/inject/Container.h"
#include "game/app/log/LogFile.h"
#include "game/app/storage/WorkStorage.h"

namespace Installers {

void StorageInstaller::InstallBindings(Container& container) {
    container.Bind<Corvane::SDK::Core::LogFile>().AtStart();
    container.Bind<Quarro::PersistentEncryptedObjectStorage>()
        .As<Quarro::IEncryptedObjectStorage>()
        .Hidden()
        .AtStart();
    container.Bind<Quarro::WorkStorage>();
}

}  // namespace Installers
