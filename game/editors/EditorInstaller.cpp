#include "game/editors/EditorInstaller.h"

#include "engine/inject/Container.h"
#include "game/editors/picking/FingerCapture.h"
#include "game/editors/picking/HeldObjectMover.h"
#include "game/editors/picking/WorldLongPressTimer.h"
#include "game/editors/placeables/PlaceableSelectorModel.h"
#include "game/level/play/build/SceneObjectFactory.h"

namespace Installers {

using namespace Quarro;

void EditorInstaller::InstallBindings(Container& container) {
    container.Bind<PlaceableSelectorModel>();
    container.Bind<WorldLongPressTimer>();
    container.Bind<FingerCapture>();
    container.Bind<HeldObjectMover>().AtStart();
    container.Bind<SceneObjectFactory>();
}

}  // namespace Installers
