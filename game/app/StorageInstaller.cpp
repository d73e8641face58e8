/*
 * Binds the log file, then the encrypted object storage under its interface; both bindings are
 * marked `AtStart`.
 */
#include "game/app/StorageInstaller.h"

#include "engine/inject/Container.h"
#include "game/app/LogFile.h"
#include "game/app/PersistentEncryptedObjectStorage.h"

namespace Installers {

void StorageInstaller::InstallBindings(Container& container) {
    container.Bind<Corvane::SDK::Core::LogFile>().AtStart();
    container.Bind<Quarro::PersistentEncryptedObjectStorage>()
        .As<Quarro::IEncryptedObjectStorage>()
        .Hidden()
        .AtStart();
}

}  // namespace Installers
