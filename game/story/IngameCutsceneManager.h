#pragma once

#include "engine/base/EnumNames.h"
#include "game/story/IngameCutsceneFactory.h"

namespace Engine {
class World;
}

namespace Quarro {

// For a cutscene that needs what others hold: it waits for its turn, or begins all the same.
NAMED_ENUM(TargetConflictResolutionModeEnum, Wait = 0, Interrupt = 1)

// Plays the short scenes within a level. One for each scene that has levels.
class IngameCutsceneManager {
public:
    virtual ~IngameCutsceneManager() = default;

    // For what is not wired. Throws where no level is played.
    static IngameCutsceneManager& Instance(const World& world);

    virtual IngameCutsceneFactory& Factory() = 0;
    virtual void PlayCutscene(std::unique_ptr<IngameCutscene> cutscene,
                              TargetConflictResolutionModeEnum mode) = 0;
};

}  // namespace Quarro
