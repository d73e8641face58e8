/*
 * Keeps the start's sign tied to the ground below it and plays the cutscene that brings Pelko in.
 * Linking to tiles first settles the sign's side, then watches the tile there. The sign can fall
 * only after `StartSimulation` has set the flag that the watcher checks.
 */
#include "game/level/play/gateways/StartObject.h"

#include "engine/scene/RegisterComponent.h"
#include "game/content/tiles/CTile.h"
#include "game/story/ingame/IngameCutsceneManager.h"

namespace Quarro {

REGISTER_COMPONENT(StartObject);

void StartObject::Describe(Description<StartObject>& fields) {
    fields.Include<GatewaySceneObject>().Add("Sign", &StartObject::Sign);
}

void StartObject::LinkToTiles(const GetTile& getTile) {
    GatewaySceneObject::LinkToTiles(getTile);
    if (!Sign) return;
    // The local position serves as an offset from the grid position, so negating X mirrors the
    // sign across the start.
    Vector3 position = Sign->Object().LocalPosition();
    auto isGroundGoneAt = [&](float x) -> const ReadOnlyProperty<bool>& {
        return getTile(GridPosition.Value() + Vector2(x, position.Y - 0.5f)).IsDestroyStates;
    };
    // If only the other side of the start has ground, the sign moves there.
    if (isGroundGoneAt(position.X).Value() && !isGroundGoneAt(-position.X).Value()) position.X = -position.X;
    Sign->Object().SetLocalPosition(position);
    isGroundGoneAt(position.X)
        .Subscribe([this](bool isGone) {
            // Ground that vanishes before the simulation leaves the sign standing.
            if (isGone && _isSimulating && Sign) Sign->StartFalling();
        })
        .AddTo(UntilDestroyed);
}

void StartObject::ShowPlayer(std::function<void()> onComplete) {
    IngameCutsceneManager& cutscenes = IngameCutsceneManager::Instance(GetWorld());
    auto notify = [onComplete = std::move(onComplete)](IngameCutscene&) {
        if (onComplete) onComplete();
    };
    StartConfig ropeConfig{.StartAnimator = Animator, .Rope = Rope, .OnComplete = notify};
    // Both configs carry the callback, but only one cutscene is created, so it isn't reported
    // twice.
    SimpleStartConfig simpleConfig{.Position = Position().Value(), .OnComplete = notify};
    cutscenes.PlayCutscene(Animator ? cutscenes.Factory().CreateStartCutscene(std::move(ropeConfig))
                                    : cutscenes.Factory().CreateSimpleStartCutscene(std::move(simpleConfig)),
                           TargetConflictResolutionModeEnum::Wait);
}

}  // namespace Quarro
