/*
 * Finds the cutscene manager through the wiring of the scene that the world belongs to.
 */
#include "game/story/IngameCutsceneManager.h"

#include "engine/scene/Wiring.h"
#include "engine/scene/World.h"

namespace Quarro {

IngameCutsceneManager& IngameCutsceneManager::Instance(const World& world) {
    return Wiring::Of(world.Scene()).Get<IngameCutsceneManager>();
}

}  // namespace Quarro
