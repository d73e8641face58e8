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

// Plays the short scenes within a level. One for each scene that has levels. All end when the level loads
// anew.
class IngameCutsceneManager {
public:
    // For what is not wired. Throws where no level is played.
    static IngameCutsceneManager& Instance(const World& world);

    void Construct(IngameCutsceneFactory& factory, LevelManagerModel& levelManager, AppModel& appModel,
                   World& world);

    IngameCutsceneFactory& Factory() { return *_factory; }
    // Null plays nothing.
    void PlayCutscene(Held<IngameCutscene> cutscene, TargetConflictResolutionModeEnum mode);
    // Those that still wait are forgotten.
    void StopAllCutscenes();
    // At the end of the last frame.
    ReadOnlyProperty<bool> IsPlaying() const { return _isPlaying; }

    // Moves them on by a frame, which the game's loop does.
    void UpdateCutscenes(float deltaTime, float unscaledDeltaTime);

private:
    bool CanBegin(const IngameCutscene& cutscene) const;

    IngameCutsceneFactory* _factory = nullptr;
    std::vector<Held<IngameCutscene>> _active;
    std::vector<Held<IngameCutscene>> _waiting;
    Property<bool> _isPlaying;
    Disposables _disposables;
};

}  // namespace Quarro
