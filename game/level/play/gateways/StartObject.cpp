#include "game/level/play/gateways/StartObject.h"

#include "engine/scene/RegisterComponent.h"
#include "game/story/ingame/IngameCutsceneManager.h"

namespace Quarro {

REGISTER_COMPONENT(StartObject);

void StartObject::ShowPlayer(std::function<void()> onComplete) {
    IngameCutsceneManager& cutscenes = IngameCutsceneManager::Instance(GetWorld());
    auto tell = [onComplete = std::move(onComplete)](IngameCutscene&) {
        if (onComplete) onComplete();
    };
    StartConfig onRope{.StartAnimator = Animator, .Rope = Rope, .OnComplete = tell};
    SimpleStartConfig atOnce{.Position = Position().Value(), .OnComplete = tell};
    cutscenes.PlayCutscene(Animator ? cutscenes.Factory().CreateStartCutscene(std::move(onRope))
                                    : cutscenes.Factory().CreateSimpleStartCutscene(std::move(atOnce)),
                           TargetConflictResolutionModeEnum::Wait);
}

}  // namespace Quarro
