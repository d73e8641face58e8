#include "game/story/ingame/RopeCutscenes.h"

#include "engine/animation/ParticleSystem.h"
#include "engine/graphics/SortingGroup.h"
#include "game/level/LevelManagerModel.h"

#include <algorithm>

namespace Quarro {

static const AnimatorKey Down("Down");
static const AnimatorKey Up("Up");

RopeCutscene::RopeCutscene(PlayerModel& player, Ref<Animator> animator, Ref<SpriteRenderer> rope,
                           bool hideControls, Callback onComplete)
    : PlayerCutscene(player, hideControls, {CutsceneTargetEnum::Player}, std::move(onComplete)),
      _animator(animator),
      _rope(rope) {}

void RopeCutscene::MovePlayerToRopeEnd() {
    if (!_rope || !Player.Target.Value()) return;
    Vector2 end = _rope->Object().LocalToWorld().TransformPoint({0, -_rope->LocalRect().Size().Y});
    SceneObject& player = *Player.Target.Value();
    player.SetPosition({end.X, end.Y, player.Position().Z});
}

void RopeCutscene::AnimateRope(AnimatorKey trigger) {
    if (_animator) _animator->SetTrigger(trigger);
}

StartIngameCutscene::StartIngameCutscene(StartConfig config, PlayerModel& player)
    : RopeCutscene(player, config.StartAnimator, config.Rope, config.HideControls,
                   std::move(config.OnComplete)) {}

void StartIngameCutscene::BeginInternal() {
    if (!IsPlayerInLevel()) return;
    TakePlayerControl();
    HoldPlayerStill();
    Player.CharacterContext.Value()->OverrideState.Set(PlayerStateEnum::PulledDown);
    AnimateRope(Down);
    MovePlayerToRopeEnd();
}

void StartIngameCutscene::ProcessInternal(float, float) {
    if (!IsPlayerInLevel()) return;
    if (_stage == Stage::Down && TimeSinceStart() >= DownDelay) {
        _stage = Stage::GettingReady;
        Player.CharacterContext.Value()->OverrideState.Set(PlayerStateEnum::Idle);
        SendEvent(KnotEvent::Cached(false));
    } else if (_stage == Stage::GettingReady && TimeSinceStart() >= DownDelay + GettingReadyDelay) {
        _stage = Stage::Up;
        AnimateRope(Up);
        LetPlayerMove();
        ReleasePlayerControl();
    } else if (_stage == Stage::Up && TimeSinceStart() >= DownDelay + GettingReadyDelay + UpDelay) {
        _stage = Stage::Complete;
        Stop();
    }
    if (IsPlayerOnRope()) MovePlayerToRopeEnd();
}

void StartIngameCutscene::StopInternal() {
    if (!IsPlayerInLevel() || !IsPlayerOnRope()) return;
    LetPlayerMove();
    ReleasePlayerControl();
}

ExitIngameCutscene::ExitIngameCutscene(ExitConfig config, LevelManagerModel& levelManager,
                                       PlayerModel& player)
    : RopeCutscene(player, config.ExitAnimator, config.Rope, config.HideControls,
                   std::move(config.OnComplete)),
      _levelManager(levelManager),
      _opening(config.Opening) {}

void ExitIngameCutscene::BeginInternal() {
    if (!IsPlayerInLevel()) return;
    TakePlayerControl();
    HoldPlayerStill();
    const Held<ICharacterContext>& character = Player.CharacterContext.Value();
    // Pelko has won, but a turret could still hit him on the rope.
    character->Health->CancelAllScheduledDamage();
    character->Health->IsImmortal.Set(true);
    character->OverrideState.Set(PlayerStateEnum::Idle);
    SendEvent(BarkEvent::Cached());
    AnimateRope(Down);
    _levelManager.ExitReached.Next();
}

void ExitIngameCutscene::ProcessInternal(float, float) {
    if (!IsPlayerInLevel()) return;
    // Set `IsImmortal` in every frame: it is reset when the protection after an earlier wound runs out.
    Player.CharacterContext.Value()->Health->IsImmortal.Set(true);
    if (_stage == Stage::Down && TimeSinceStart() >= DownDelay) {
        _stage = Stage::GettingReady;
        SendEvent(KnotEvent::Cached(true));
    } else if (_stage == Stage::GettingReady && TimeSinceStart() >= DownDelay + GettingReadyDelay) {
        _stage = Stage::Up;
        AnimateRope(Up);
        Player.CharacterContext.Value()->OverrideState.Set(PlayerStateEnum::PulledUp);
        _levelManager.WinSecured.Next();
    } else if (_stage == Stage::Up && TimeSinceStart() >= DownDelay + GettingReadyDelay + UpDelay) {
        _stage = Stage::Complete;
        Player.CharacterContext.Value()->OverrideState.Set(PlayerStateEnum::None);
        _levelManager.CompleteLevel.Next();
    }
    if (_stage != Stage::Up && _stage != Stage::Complete) return;
    MovePlayerToRopeEnd();
    UpdateFade();
}

void ExitIngameCutscene::UpdateFade() {
    // How far Pelko's middle is below the opening when he begins to fade, and when he is gone, in cells.
    constexpr float FadeStartDistance = 1.1f, FadeEndDistance = 0.3f;
    if (!_opening || !_opening->IsActive()) return;
    SceneObject& player = *Player.Target.Value();
    const float distance = _opening->Position().Y - player.Position().Y;
    const float alpha =
        std::clamp((distance - FadeEndDistance) / (FadeStartDistance - FadeEndDistance), 0.0f, 1.0f);
    if (auto* sortingGroup = player.GetBelow<SortingGroup>()) sortingGroup->Color.A = alpha;
    if (alpha > 0 || std::exchange(_hasFadedOut, true)) return;
    // The rope keeps pulling Pelko up, and he mustn't touch anything above the ceiling.
    Player.PhysicsContext.Value()->AreCollisionsEnabled.Set(false);
    if (auto* stars = _opening->GetBelow<ParticleSystem>()) stars->Play();
}

void ExitIngameCutscene::StopInternal() {
    if (!IsPlayerInLevel()) return;
    if (auto* sortingGroup = Player.Target.Value()->GetBelow<SortingGroup>()) sortingGroup->Color.A = 1;
    Player.CharacterContext.Value()->Health->IsImmortal.Set(false);
    Player.PhysicsContext.Value()->AreCollisionsEnabled.Set(true);
    LetPlayerMove();
    ReleasePlayerControl();
}

}  // namespace Quarro
