/*
 * Connects the app's scenes with scripts: two reports read the current values whenever they are
 * called, and one request queues a scene to be loaded. The callbacks refer to the objects passed
 * to Construct, which must outlive the registrations held in _disposables.
 */
#include "game/scripts/SceneReport.h"

#include "engine/scene/World.h"
#include "engine/scripts/ScriptRequests.h"
#include "engine/scripts/StateReport.h"
#include "game/app/AppModel.h"
#include "game/app/scenes/GameManager.h"
#include "game/ui/shutters/ShutterModel.h"

namespace Quarro {

void SceneReport::Construct(World& world, GameManager& scenes, ShutterModel& shutter, const AppModel& app) {
    world.System<StateReport>()
        .Add([&world, &scenes, &shutter] {
            // Indexed by the number of the shutter's state, so the words must stay in the order of
            // that enum. States 1 and 3 both read "moving".
            static constexpr const char* ShutterWords[] = {"open", "moving", "closed", "moving"};
            std::optional<GameSceneEnum> sceneBeingOpened = scenes.SceneBeingOpened();
            return (sceneBeingOpened ? "entering " + EnumText(*sceneBeingOpened)
                                     : "scene " + world.Scene().Name()) +
                   "\nshutter " + ShutterWords[static_cast<int>(shutter.State().Value())];
        })
        .AddTo(_disposables);
    world.System<StateReport>()
        .Add([&app] {
            const Held<Scenes::SceneModel>& scene = app.CurrentScene.Value();
            // All three must hold: the loading scene is current, it has finished loading itself,
            // and the app is initialized. Testing the scene first keeps a null one from being
            // read.
            const bool isProgressBarFilling = scene && scene->Type == GameSceneEnum::LoadingScene &&
                                              scene->SceneLoaded.Value() &&
                                              app.State.Value() == AppStateEnum::Initialized;
            return isProgressBarFilling ? "progress" : "";
        })
        .AddTo(_disposables);
    world.System<ScriptRequests>()
        .Add("scene",
             [&scenes](std::string_view name) {
                 // A name that isn't in the enum makes the request fail, and nothing is queued.
                 std::optional<GameSceneEnum> scene = ParseEnum<GameSceneEnum>(name);
                 if (scene) scenes.EnqueueSceneLoad(*scene);
                 return scene.has_value();
             })
        .AddTo(_disposables);
}

}  // namespace Quarro
