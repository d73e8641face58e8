#include "game/editors/maps/MapEditorSceneInstaller.h"

#include "engine/scene/RegisterComponent.h"
#include "game/editors/EditorInstaller.h"
#include "game/editors/EditorModel.h"
#include "game/editors/maps/MapObjectEditorModel.h"
#include "game/level/grid/SceneDimensionsModel.h"
#include "game/map/builder/MapBuilder.h"
#include "game/map/hud/MapHudModel.h"
#include "game/map/progress/MapProgressModel.h"
#include "game/map/scene/SceneToMapModel.h"

namespace Installers {

using namespace Quarro;

REGISTER_COMPONENT(MapEditorSceneInstaller);

void MapEditorSceneInstaller::Describe(Description<MapEditorSceneInstaller>& fields) {
    fields.Include<SceneInstaller>().Require("Builder", &MapEditorSceneInstaller::Builder);
}

void MapEditorSceneInstaller::InstallBindings(Container& container) {
    SceneInstaller::InstallBindings(container);
    container.Bind<SceneToMapModel>().Own(SceneToMapModel::CreateEditorModel());
    container.Bind<MapHudModel>();
    container.Bind<SceneDimensionsModel>();
    container.Bind<MapBuilder>().To(*Builder);
    container.Bind<MapBuilderModel>().To(Builder->GetModel());
    container.Bind<EditorModel>();
    container.Bind<MapObjectEditorModel>().As<ObjectEditorModel>();
    EditorInstaller().InstallBindings(container);
}

}  // namespace Installers
