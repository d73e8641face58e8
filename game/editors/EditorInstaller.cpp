#include "game/editors/EditorInstaller.h"

#include "engine/inject/Container.h"
#include "game/editors/picking/FingerCapture.h"
#include "game/editors/picking/HeldObjectMover.h"
#include "game/editors/picking/WorldLongPressTimer.h"
#include "game/editors/placeables/ObjectSelectorModel.h"
#include "game/level/play/build/SceneObjectFactory.h"

namespace Installers {

using namespace Quarro;

void EditorInstaller::InstallBindings(Container& container) {
    container.Bind<ObjectSelectorModel>();
    container.Bind<WorldLongPressTimer>();
    container.Bind<FingerCapture>();
    container.Bind<HeldObjectMover>().AtStart();
    container.Bind<SceneObjectFactory>();
}

}  // namespace Installers
