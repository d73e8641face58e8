/*
 * Sets up the container of the home scene, on top of the bindings that `SceneInstaller` makes.
 * Some services are marked to be created at the start of the scene, and the order of those lines
 * matters where one depends on what another has set.
 */
#include "game/home/MainMenuInstaller.h"

#include "engine/scene/RegisterComponent.h"
#include "game/economy/shop/BoostShopManager.h"
#include "game/editors/EditorEntrance.h"
#include "game/editors/MainEditorModel.h"
#include "game/home/MainMenuSceneModel.h"
#include "game/home/ProductionCatalogRestorer.h"
#include "game/map/progress/StageSelectionManager.h"

namespace Installers {

using namespace Quarro;

REGISTER_COMPONENT(MainMenuInstaller);

void MainMenuInstaller::InstallBindings(Container& container) {
    SceneInstaller::InstallBindings(container);
    // `ProductionCatalogRestorer` must be created first: it sets the catalog that `StageSelectionManager`
    // reads.
    container.Bind<ProductionCatalogRestorer>().AtStart();
    container.Bind<MainMenuSceneModel>();
    container.Bind<BoostShopManager>().As<IBoostShopManager>();
    container.Bind<StageSelectionManager>().AtStart();
    // The model belongs to `StageSelectionManager`, so it is fetched from there instead of being
    // created separately. Code that asks for the model then sees the selection and the unlocked
    // stages that the manager works with.
    container.Bind<StageSelectionModel>().From([](Container& sceneContainer) -> StageSelectionModel& {
        return sceneContainer.Get<StageSelectionManager>().GetModel();
    });
    container.Bind<MainEditorModel>();
    container.Bind<EditorEntrance>().AtStart();
}

}  // namespace Installers
