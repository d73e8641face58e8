/*
 * Registers what the level editor's scene needs in its container. The scene's own objects, which
 * `Describe` requires, are bound as existing instances, while the models bound by type alone are
 * left to the container. Two further installers add their bindings to the same container, so that
 * the scene has the editor's and the player's as well.
 */
#include "game/editors/levels/EditorSceneInstaller.h"

#include "engine/data/Assets.h"
#include "engine/scene/RefField.h"
#include "engine/scene/RegisterComponent.h"
#include "game/editors/EditorInstaller.h"
#include "game/editors/catalog/LevelSaveModel.h"
#include "game/editors/levels/LevelEditorModel.h"
#include "game/editors/levels/LevelObjectEditorModel.h"
#include "game/level/LevelManagerModel.h"
#include "game/level/SceneToLevelModel.h"
#include "game/level/grid/SceneDimensionsModel.h"
#include "game/level/hints/HintModel.h"
#include "game/level/hints/TutorialModel.h"
#include "game/level/rewards/CollectableContextModel.h"
#include "game/map/scene/MapInputMapSwitcher.h"
#include "game/mechanics/MechanicsContextModel.h"
#include "game/mechanics/conveyors/ConveyorBuilder.h"
#include "game/player/PlayerInstaller.h"

namespace Installers {

using namespace Quarro;

REGISTER_COMPONENT(EditorSceneInstaller);

void EditorSceneInstaller::Describe(Description<EditorSceneInstaller>& fields) {
    fields.Include<SceneInstaller>()
        .Require("Builder", &EditorSceneInstaller::Builder)
        .Require("MaskBuilder", &EditorSceneInstaller::MaskBuilder)
        .Require("CatalogEditor", &EditorSceneInstaller::CatalogEditor);
}

void EditorSceneInstaller::InstallBindings(Container& container) {
    SceneInstaller::InstallBindings(container);
    container.Bind<LevelBuilder>().To(*Builder);
    container.Bind<LevelMaskBuilder>().To(*MaskBuilder);
    // Taken from the builder rather than bound by type, so that both work on the same model.
    container.Bind<LevelBuilderModel>().To(Builder->GetModel());
    container.Bind<SceneDimensionsModel>();
    container.Bind<SceneToLevelModel>();
    EditorInstaller().InstallBindings(container);
    // Also bound as `EditorModel`, so that code that asks only for that type gets this scene's
    // model.
    container.Bind<LevelEditorModel>().As<EditorModel>();
    container.Bind<LevelObjectEditorModel>().As<ObjectEditorModel>();
    container.Bind<CatalogEditorModel>();
    container.Bind<LevelSaveModel>();
    // Needs the full name, since the member `CatalogEditor` hides the class of that name here.
    // Users of `ICatalogEditor` get the same object.
    container.Bind<Quarro::CatalogEditor>().To(*CatalogEditor).As<ICatalogEditor>();
    // Objects in levels need these, even though nobody plays in the editor.
    Assets::Current().Load<PlayerInstaller>("Settings/PlayerInstaller")->InstallBindings(container);
    container.Bind<LevelManagerModel>();
    container.Bind<HintModel>();
    container.Bind<TutorialModel>();
    container.Bind<CollectableContextModel>();
    container.Bind<MechanicsContextModel>();
    container.Bind<ConveyorBuilder>().AtStart();
    // The editor uses the same controls as the map.
    container.Bind<MapInputMapSwitcher>().AtStart();
}

}  // namespace Installers
