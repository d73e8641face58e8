#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Property.h"
#include "game/story/ingame/IngameCutsceneFactory.h"

#include <vector>

namespace Engine {
class World;
}

namespace Quarro {

class AppModel;
class LevelManagerModel;

// Plays the short cutscenes within levels. Each scene with levels has its own manager. All cutscenes stop
// when the level is reloaded or the scene changes.
class IngameCutsceneManager {
public:
    // Returns the scene's manager, for code that gets no dependencies injected. Throws in scenes without
    // levels.
    static IngameCutsceneManager& Instance(const World& world);

    void Construct(IngameCutsceneFactory& factory, LevelManagerModel& levelManager, AppModel& appModel,
                   World& world);

    IngameCutsceneFactory& Factory() { return *_factory; }
    // With `Interrupt`, the cutscene begins at once. With `Wait`, it begins in the next `UpdateCutscenes` at
    // the earliest. Does nothing if `cutscene` is null.
    void PlayCutscene(Held<IngameCutscene> cutscene, TargetConflictResolutionModeEnum mode);
    // Stops all cutscenes that are playing, and drops waiting ones without calling their `OnComplete`.
    void StopAllCutscenes();
    // Whether any cutscene was playing at the end of the latest `UpdateCutscenes`.
    ReadOnlyProperty<bool> IsPlaying() const { return _isPlaying; }

    // Advances all cutscenes by a frame. Called by the game's loop.
    void UpdateCutscenes(float deltaTime, float unscaledDeltaTime);

private:
    bool AreTargetsFree(const IngameCutscene& cutscene) const;

    IngameCutsceneFactory* _factory = nullptr;
    std::vector<Held<IngameCutscene>> _activeCutscenes;
    std::vector<Held<IngameCutscene>> _waitingCutscenes;
    Property<bool> _isPlaying;
    Disposables _disposables;
};

}  // namespace Quarro
