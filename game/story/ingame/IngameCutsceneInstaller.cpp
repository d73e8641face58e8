/*
 * Supplies the factory that builds each cutscene from its config and the scene's models, and binds
 * it together with the manager that plays the results. `Construct` must run before any of the
 * `Create` methods, as they use the stored models without checking them. A new cutscene is only
 * returned, not started.
 */
#include "game/story/ingame/IngameCutsceneInstaller.h"

#include "game/input/InputModel.h"
#include "game/level/LevelManagerModel.h"
#include "game/player/CharacterPhysicsSettings.h"
#include "game/story/ingame/CollectIngameCutscene.h"
#include "game/story/ingame/IngameCutsceneManager.h"
#include "game/story/ingame/RopeCutscenes.h"
#include "game/story/ingame/RunIngameCutscene.h"
#include "game/story/ingame/SimpleCutscenes.h"

namespace Installers {

using namespace Quarro;

namespace {

// Creates cutscenes, and passes them the models they need from the scene.
class SceneCutsceneFactory : public IngameCutsceneFactory {
public:
    using CutscenePointer = Held<IngameCutscene>;

    // The factory keeps plain pointers and owns none of these, so they must outlive it.
    void Construct(LevelManagerModel& levelManager, PlayerModel& player,
                   const CharacterPhysicsSettings& settings, InputModel& input) {
        _levelManager = &levelManager;
        _player = &player;
        _settings = &settings;
        _input = &input;
    }

    CutscenePointer CreateStartCutscene(StartConfig config) override {
        return MakeHeld<StartIngameCutscene>(std::move(config), *_player);
    }
    CutscenePointer CreateSimpleStartCutscene(SimpleStartConfig config) override {
        return MakeHeld<SimpleStartIngameCutscene>(std::move(config), *_player);
    }
    CutscenePointer CreateExitCutscene(ExitConfig config) override {
        // The exits also get the level manager, because leaving completes the level.
        return MakeHeld<ExitIngameCutscene>(std::move(config), *_levelManager, *_player);
    }
    CutscenePointer CreateSimpleExitCutscene(SimpleExitConfig config) override {
        return MakeHeld<SimpleExitIngameCutscene>(std::move(config), *_levelManager, *_player);
    }
    CutscenePointer CreateRunCutscene(RunConfig config) override {
        // `NormalizedVelocity` is only a fraction, so the cutscene needs the running speed as
        // well: 0.5 means half of `RunVelocity`.
        return MakeHeld<RunIngameCutscene>(config, _settings->RunVelocity, *_player);
    }
    CutscenePointer CreateEmotionCutscene(EmoConfig config) override {
        return MakeHeld<EmotionIngameCutscene>(std::move(config), *_player);
    }
    CutscenePointer CreateCollectCutscene(CollectConfig config) override {
        return MakeHeld<CollectIngameCutscene>(std::move(config), *_player, *_input);
    }
    CutscenePointer CreateCustomCutscene(CustomCutsceneConfig config) override {
        return MakeHeld<CustomIngameCutscene>(std::move(config), *_player);
    }

private:
    LevelManagerModel* _levelManager = nullptr;
    PlayerModel* _player = nullptr;
    const CharacterPhysicsSettings* _settings = nullptr;
    // Kept as a const `IInput`, which is all that the collecting cutscene asks for in order to
    // notice presses.
    const IInput* _input = nullptr;
};

}  // namespace

void IngameCutsceneInstaller::InstallBindings(Container& container) {
    // The class is local to this file, so others can get it only as an `IngameCutsceneFactory`.
    container.Bind<SceneCutsceneFactory>().As<IngameCutsceneFactory>().NotAsItself();
    // Created with the scene rather than on first use, so that its subscriptions to reloads, scene
    // changes and frames exist from the beginning.
    container.Bind<IngameCutsceneManager>().AtStart();
}

}  // namespace Installers
