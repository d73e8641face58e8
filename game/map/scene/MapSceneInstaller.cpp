#include "game/map/scene/MapSceneInstaller.h"

#include "engine/data/AssetField.h"
#include "engine/scene/BoundObject.h"
#include "engine/scene/RegisterComponent.h"
#include "game/economy/shop/BoostShopManager.h"
#include "game/level/cameras/WorldCameraOffsetModel.h"
#include "game/level/grid/SceneDimensionsModel.h"
#include "game/level/play/build/SceneObjectFactory.h"
#include "game/map/builder/MapBuilder.h"
#include "game/map/hud/MapHudModel.h"
#include "game/map/hud/RadialRewardFlowView.h"
#include "game/map/navigation/MapManualNavigationHelper.h"
#include "game/map/navigation/MapNavigationModel.h"
#include "game/map/navigation/MapStandaloneNavigationHelper.h"
#include "game/map/progress/StageSelectionManager.h"
#include "game/map/scene/LevelCompletionDialogs.h"
#include "game/map/scene/LevelSkip.h"
#include "game/map/scene/LevelStarter.h"
#include "game/map/scene/MapDeals.h"
#include "game/map/scene/MapInputMapSwitcher.h"
#include "game/map/scene/MapManager.h"
#include "game/map/scene/MapManagerModel.h"
#include "game/map/scene/MapObjectSelector.h"
#include "game/map/scene/PortalShow.h"
#include "game/map/scene/RuinDigs.h"
#include "game/map/scene/SceneToMapModel.h"
#include "game/map/ui/MapUiModel.h"

namespace Installers {

using namespace Quarro;

REGISTER_COMPONENT(MapSceneInstaller);

void MapSceneInstaller::Describe(Description<MapSceneInstaller>& fields) {
    fields.Include<SceneInstaller>()
        .Require("Builder", &MapSceneInstaller::Builder)
        .Require("RewardFlowView", &MapSceneInstaller::RewardFlowView);
}

void MapSceneInstaller::InstallBindings(Container& container) {
    SceneInstaller::InstallBindings(container);
    container.Bind<SceneToMapModel>().Own(SceneToMapModel::CreateGameplayModel());
    container.Bind<SceneDimensionsModel>();
    container.Bind<SceneObjectFactory>();
    container.Bind<MapBuilder>().To(*Builder);
    container.Bind<MapBuilderModel>().To(Builder->GetModel());
    container.Bind<MapManagerModel>();
    container.Bind<RadialRewardFlowView>()
        .From(CopyFactory<RadialRewardFlowView>(RewardFlowView))
        .As<IRewardFlowView>();
    container.Bind<BoostShopManager>().As<IBoostShopManager>();
    container.Bind<StageSelectionManager>().AtStart();
    container.Bind<StageSelectionModel>().From([](Container& sceneContainer) -> StageSelectionModel& {
        return sceneContainer.Get<StageSelectionManager>().GetModel();
    });
    container.Bind<WorldCameraOffsetModel>();
    container.Bind<MapInputMapSwitcher>().AtStart();
    container.Bind<MapHudModel>();
    container.Bind<MapUiModel>();
    container.Bind<MapNavigationModel>();
    container.Bind<MapStandaloneNavigationHelper>().AtStart();
    container.Bind<MapManualNavigationHelper>().AtStart();
    container.Bind<MapManager>().AtStart();
    container.Bind<MapDeals>().AtStart();
    container.Bind<MapObjectSelector>().AtStart();
    container.Bind<LevelStarter>().AtStart();
    container.Bind<LevelSkip>().AtStart();
    container.Bind<RuinDigs>().AtStart();
    container.Bind<PortalShow>().AtStart();
    container.Bind<LevelCompletionDialogs>().AtStart();
}

}  // namespace Installers
