/*
 * Lets callers ask for a cutscene without knowing the scene's models: they fill in a config, and
 * pass the result to `IngameCutsceneManager::PlayCutscene`.
 */
#pragma once

#include "game/story/ingame/IngameCutsceneConfigs.h"

namespace Quarro {

// Creates the cutscenes within levels. They begin only once the `IngameCutsceneManager` plays them.
class IngameCutsceneFactory {
public:
    virtual ~IngameCutsceneFactory() = default;

    // Configs are taken by value, so an implementation can move their callbacks and references
    // into the cutscene.
    virtual Held<IngameCutscene> CreateStartCutscene(StartConfig config) = 0;
    virtual Held<IngameCutscene> CreateSimpleStartCutscene(SimpleStartConfig config) = 0;
    virtual Held<IngameCutscene> CreateExitCutscene(ExitConfig config) = 0;
    virtual Held<IngameCutscene> CreateSimpleExitCutscene(SimpleExitConfig config) = 0;
    virtual Held<IngameCutscene> CreateRunCutscene(RunConfig config) = 0;
    virtual Held<IngameCutscene> CreateEmotionCutscene(EmoConfig config) = 0;
    virtual Held<IngameCutscene> CreateCollectCutscene(CollectConfig config) = 0;
    virtual Held<IngameCutscene> CreateCustomCutscene(CustomCutsceneConfig config) = 0;
};

}  // namespace Quarro
