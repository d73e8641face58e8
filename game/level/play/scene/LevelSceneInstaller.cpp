/*
 * Fills the scene's container with what a playable level needs. Components that exist in the scene
 * are bound as they are, the other services by type, and two further installers add their own
 * bindings to the same container. Models such as `SceneToLevelModel` and `LevelUiModel` are how
 * the scene, the level and the windows reach each other, so all of them must get the same
 * instance.
 */
#include "game/level/play/scene/LevelSceneInstaller.h"

#include "engine/data/Assets.h"
#include "engine/scene/RefField.h"
#include "engine/scene/RegisterComponent.h"
#include "game/input/controls/ControlsUiLoader.h"
#include "game/level/BoostContextModel.h"
#include "game/level/LevelManagerModel.h"
#include "game/level/SceneToLevelModel.h"
#include "game/level/fog/UndergroundFogManager.h"
#include "game/level/grid/LevelMaskBuilder.h"
#include "game/level/grid/SceneDimensionsModel.h"
#include "game/level/hints/HintModel.h"
#include "game/level/hints/TutorialModel.h"
#include "game/level/play/HapticManager.h"
#include "game/level/play/boosts/IngameBoostsFactory.h"
#include "game/level/play/build/LevelBuilder.h"
#include "game/level/play/run/LevelManager.h"
#include "game/level/play/run/LevelTime.h"
#include "game/level/play/run/LevelUiModel.h"
#include "game/level/play/run/ResultKeeper.h"
#include "game/level/play/scene/LevelInputMapSwitcher.h"
#include "game/level/rewards/CollectableContextModel.h"
#include "game/mechanics/MechanicsContextModel.h"
#include "game/mechanics/conveyors/ConveyorBuilder.h"
#include "game/meta/achievements/InGameEventsBinder.h"
#include "game/player/PlayerInstaller.h"
#include "game/story/ingame/IngameCutsceneInstaller.h"

namespace Installers {

using namespace Quarro;

REGISTER_COMPONENT(LevelSceneInstaller);

void LevelSceneInstaller::Describe(Description<LevelSceneInstaller>& fields) {
    // Both references must be set in the scene, because `InstallBindings` dereferences them
    // without a check.
    fields.Include<SceneInstaller>()
        .Require("Builder", &LevelSceneInstaller::Builder)
        .Require("MaskBuilder", &LevelSceneInstaller::MaskBuilder);
}

void LevelSceneInstaller::InstallBindings(Container& container) {
    // Adds the bindings of the base class, which this override would otherwise drop.
    SceneInstaller::InstallBindings(container);
    container.Bind<SceneObjectFactory>();
    container.Bind<LevelBuilder>().To(*Builder);
    container.Bind<LevelMaskBuilder>().To(*MaskBuilder);
    // Binds the builder's own model rather than a new one, so others see the state that the
    // builder works with.
    container.Bind<LevelBuilderModel>().To(Builder->GetModel());
    container.Bind<SceneDimensionsModel>();
    container.Bind<LevelManagerModel>();
    container.Bind<SceneToLevelModel>();
    container.Bind<HintModel>();
    container.Bind<TutorialModel>();
    container.Bind<CollectableContextModel>();
    container.Bind<BoostContextModel>();
    container.Bind<LevelUiModel>();
    // Works only through the subscriptions made in its `Construct` and offers no other method to
    // call, so it is marked to be created at the start.
    container.Bind<LevelInputMapSwitcher>().AtStart();
    // Needs no `AtStart`, because the level scenes ask for it in their `Construct`.
    container.Bind<ControlsUiLoader>();
    container.Bind<MechanicsContextModel>();
    container.Bind<ConveyorBuilder>().AtStart();
    container.Bind<IngameBoostsFactory>().AtStart();
    // Bound under its interface, so users depend on `IFogManager` and not on this kind of fog.
    container.Bind<UndergroundFogManager>().As<IFogManager>().AtStart();
    // This installer is an asset. It must exist under this path, since it is used right after
    // loading.
    Assets::Current().Load<PlayerInstaller>("Settings/PlayerInstaller")->InstallBindings(container);
    IngameCutsceneInstaller().InstallBindings(container);
    container.Bind<HapticManager>().AtStart();
    container.Bind<InGameEventsBinder>().AtStart();
    container.Bind<LevelTime>().AtStart();
    container.Bind<ResultKeeper>();
    container.Bind<LevelManager>().AtStart();
}

}  // namespace Installers
