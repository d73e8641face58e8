#include "game/level/play/gateways/ExitObject.h"

#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "game/player/PlayerModel.h"
#include "game/story/ingame/IngameCutsceneManager.h"

namespace Quarro {

REGISTER_COMPONENT(ExitObject);

constexpr double QuietSeconds = 0.3;
// Who only turns round doesn't stand yet.
constexpr double StandSeconds = 0.15;

void ExitObject::Describe(Description<ExitObject>& fields) {
    fields.Include<GatewaySceneObject>()
        .Require("InteractiveZone", &ExitObject::InteractiveZone)
        .Add("LightWidth", &ExitObject::LightWidth)
        .Add("AudioTrigger", &ExitObject::AudioTrigger)
        .Add("AudioDirector", &ExitObject::AudioDirector);
}

void ExitObject::OnStarted() {
    InteractiveZone->Interact.Subscribe([this] { Exit(); }).AddTo(UntilDestroyed);
    if (_player && LightWidth > 0) WidenForWhoStands();
    if (!AudioTrigger || !AudioDirector) return;
    (AudioTrigger->Interact | Throttle(QuietSeconds))
        .Subscribe([this] { AudioDirector->Model().Event.Next(AudioEventEnum::Custom1); })
        .AddTo(UntilDestroyed);
}

void ExitObject::WidenForWhoStands() {
    Rect middle = InteractiveZone->Bounds.Value();
    Rect light = Rect::Around(middle.Center(), {LightWidth, middle.Height});
    (_player->State | Throttle(StandSeconds))
        .Subscribe([this, middle, light](PlayerStateEnum state) {
            InteractiveZone->Bounds.Set(state == PlayerStateEnum::Idle ? light : middle);
        })
        .AddTo(UntilDestroyed);
}

void ExitObject::StartSimulation() {
    InteractiveZone->IsInteractive.Set(true);
    if (AudioTrigger) AudioTrigger->IsInteractive.Set(true);
}

void ExitObject::RemoveFromScene() {
    InteractiveZone->IsInteractive.Set(false);
    Object().Destroy();
}

void ExitObject::Exit() {
    IngameCutsceneManager& cutscenes = IngameCutsceneManager::Instance(GetWorld());
    ExitConfig onRope{.ExitAnimator = Animator, .Rope = Rope};
    cutscenes.PlayCutscene(Animator ? cutscenes.Factory().CreateExitCutscene(std::move(onRope))
                                    : cutscenes.Factory().CreateSimpleExitCutscene({}),
                           TargetConflictResolutionModeEnum::Wait);
}

}  // namespace Quarro
