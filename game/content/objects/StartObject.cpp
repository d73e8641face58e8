/*
 * Plays the cutscene that shows the player at the start: the one with the animator and rope if
 * `Animator` is set, otherwise a simple one at this object's position.
 */
#include "game/content/objects/StartObject.h"

#include "engine/scene/RegisterComponent.h"
#include "game/story/IngameCutsceneManager.h"

namespace Quarro {

REGISTER_COMPONENT(StartObject);

void StartObject::ShowPlayer(std::function<void()> onComplete) {
    IngameCutsceneManager& cutscenes = IngameCutsceneManager::Instance(GetWorld());
    // Only the chosen branch is evaluated, so `onComplete` is moved just once.
    cutscenes.PlayCutscene(
        Animator ? cutscenes.Factory().CreateStartCutscene({Animator, Rope, std::move(onComplete)})
                 : cutscenes.Factory().CreateSimpleStartCutscene({Position().Value(), std::move(onComplete)}),
        TargetConflictResolutionModeEnum::Wait);
}

}  // namespace Quarro
