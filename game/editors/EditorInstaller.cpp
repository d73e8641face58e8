#include "game/editors/EditorInstaller.h"

#include "engine/inject/Container.h"
#include "game/editors/picking/WorldLongPressTimer.h"
#include "game/editors/placeables/ObjectSelectorModel.h"

namespace Installers {

using namespace Quarro;

void EditorInstaller::InstallBindings(Container& container) {
    container.Bind<ObjectSelectorModel>();
    container.Bind<WorldLongPressTimer>();
}

}  // namespace Installers
