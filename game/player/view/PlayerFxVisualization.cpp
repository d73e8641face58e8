#include "game/player/view/PlayerFxVisualization.h"

#include "engine/scene/Copies.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/Template.h"
#include "game/level/fog/Shadow.h"

namespace Quarro {

REGISTER_COMPONENT(PlayerFxVisualization);

// A landing stirs up dust only after this many seconds off the ground.
constexpr double LandingEffectDelay = 0.5;

void PlayerFxVisualization::Describe(Description<PlayerFxVisualization>& fields) {
    fields.Require("JumpFxPoint", &PlayerFxVisualization::JumpFxPoint)
        .Require("LandFxPoint", &PlayerFxVisualization::LandFxPoint);
}

static SceneObject* Create(const AssetRef<Template>& effect, SceneObject& parent) {
    std::shared_ptr<Template> loaded = effect.IsEmpty() ? nullptr : effect.TryLoad();
    return loaded ? &parent.Adopt(CopyOf(loaded->Root())) : nullptr;
}

void PlayerFxVisualization::Configure(IReadOnlyCharacterContext& character, const CharacterFxSet* effects) {
    if (!effects) return;
    if (SceneObject* dust = Create(effects->JumpFx, *JumpFxPoint))
        _jumpDust = dust->GetBelow<ParticleSystem>();
    if (SceneObject* dust = Create(effects->LandFx, *LandFxPoint))
        _landingDust = dust->GetBelow<ParticleSystem>();
    _isAlive = character.IsDead | Select([](bool isDead) { return !isDead; }) | ToProperty(true);
    if (SceneObject* shadow = Create(effects->Shadow, Object())) shadow->Need<Shadow>().BindBody(_isAlive);
    CombineLatest(character.StateEnum, character.WorldContext.Ground)
        .Subscribe([this](PlayerStateEnum state, const Ref<SceneObject>& ground) {
            bool isJump = state == PlayerStateEnum::Jumping || state == PlayerStateEnum::SideJumping;
            if (isJump && ground && _jumpDust) _jumpDust->Play();
        })
        .AddTo(UntilDestroyed);
    CombineLatest(character.StateEnum, character.WorldContext.IsGround)
        .Subscribe([this](PlayerStateEnum state, bool isGround) {
            bool isGroundState = state == PlayerStateEnum::Idle || state == PlayerStateEnum::Dig ||
                                 state == PlayerStateEnum::Dead || state == PlayerStateEnum::Running;
            PlayDustOnLanding(isGroundState && isGround);
        })
        .AddTo(UntilDestroyed);
}

void PlayerFxVisualization::PlayDustOnLanding(bool isGrounded) {
    if (isGrounded == std::exchange(_wasGrounded, isGrounded)) return;
    double now = Clocks::Current().Now();
    if (isGrounded && now - _groundedChangedAt > LandingEffectDelay && _landingDust) _landingDust->Play();
    _groundedChangedAt = now;
}

}  // namespace Quarro
