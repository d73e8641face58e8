#include "game/editors/EditorAppInstaller.h"

#include "engine/inject/Container.h"
#include "game/editors/levels/EditorMemory.h"

namespace Installers {

void EditorAppInstaller::InstallBindings(Container& container) { container.Bind<Quarro::EditorMemory>(); }

}  // namespace Installers
