#include "game/player/view/PlayerVisualization.h"

#include "engine/animation/SmoothDamp.h"
#include "engine/base/Random.h"
#include "engine/physics/Physics.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/tools/SceneObjectTweenExtensions.h"
#include "game/content/tiles/CTile.h"
#include "game/level/BoostContextModel.h"
#include "game/level/bodies/CPlatform.h"
#include "game/player/states/CharacterDigState.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace Quarro {

REGISTER_COMPONENT(PlayerVisualization);

namespace {

// In front of everything in the level, except things that are being collected.
constexpr int TopOrder = 300;
constexpr float RandomPeriod = 0.5f;
constexpr double BlinkDelay = 0.3;
constexpr double EquipmentRemovalSeconds = 0.3;
// After an `UnableToDigEvent` or a `PeeEvent`, further ones of the same type are ignored for this many real
// seconds.
constexpr double MinEventInterval = 1.5;

const AnimatorKey Jump("Jump"), SideJump("SideJump"), Damage("Damage"), Respawn("Respawn"),
    IsRunning("IsRunning"), IsFalling("IsFalling"), IsOnGround("IsOnGround"), IsDigging("IsDigging"),
    DigState("DigState"), RandomValue("Random"), FallHeight("FallHeight"), XVelocity("XVelocity"),
    TurnRight("TurnRight"), TurnLeft("TurnLeft"), Bark("Bark"), Pee("Pee"), Happy("Happy"), Sniff("Sniff"),
    Confused("Confused"), ForceRunType("ForceRunType"), NoDown("NoDown"), NoSide("NoSide"),
    IsForwardObstacle("IsForwardObstacle"), IsPulledUp("IsPulledUp"), IsPulledDown("IsPulledDown"),
    JetpackOn("JetpackOn"), JetpackOff("JetpackOff"), ArmorOn("ArmorOn"), ArmorOff("ArmorOff"),
    HorLaunch("HorLaunch"), Pull("Pull"), IsFlying("IsFlying"), IsSlippery("IsSlipperyFloor");

}  // namespace

void PlayerVisualization::Describe(Description<PlayerVisualization>& fields) {
    fields.Require("Fx", &PlayerVisualization::Fx)
        .Require("Anim", &PlayerVisualization::Anim)
        .Require("SkeletonView", &PlayerVisualization::SkeletonView)
        .Require("Head", &PlayerVisualization::Head)
        .Require("Renderer", &PlayerVisualization::Renderer)
        .Require("LayerSetter", &PlayerVisualization::LayerSetter)
        .Require("JetpackParticles", &PlayerVisualization::JetpackParticles)
        .Require("Bubble", &PlayerVisualization::Bubble)
        .Require("Timer", &PlayerVisualization::Timer)
        .Require("TimerContainer", &PlayerVisualization::TimerContainer)
        .Add("TurnFlipDelay", &PlayerVisualization::TurnFlipDelay)
        .Add("SolidLayers", &PlayerVisualization::SolidLayers);
}

PlayerVisualization::PlayerVisualization() {
    _eventFilter.SetMinDelay<PeeEvent>(MinEventInterval);
    _eventFilter.SetMinDelay<UnableToDigEvent>(MinEventInterval);
}

void PlayerVisualization::Configure(const PlayerModel& model, CWorldTouch& touch, InputModel& input,
                                    BoostContextModel& boosts, const CharacterFxSet* effects) {
    _character = model.CharacterContext.Value();
    _physics = model.PhysicsContext.Value();
    Fx->Configure(*_character, effects);
    Object().SetLocalPosition({});
    TimerContainer->SetLocalScale({});
    BindState();
    BindHealth();
    BindEvents(boosts);
    Bubble->Configure(_character->MindModel, touch, input,
                      _character->IsDead | Select([](bool isDead) { return !isDead; }) | ToProperty(true));
}

void PlayerVisualization::BindState() {
    _character->State
        .Subscribe([this](const std::shared_ptr<ICharacterState>& state) {
            _dig = std::dynamic_pointer_cast<const CharacterDigState>(state);
        })
        .AddTo(UntilDestroyed);
    _character->StateEnum
        .Subscribe([this](PlayerStateEnum state) {
            if (state == PlayerStateEnum::Jumping) Anim->SetTrigger(Jump);
            if (state == PlayerStateEnum::SideJumping) Anim->SetTrigger(SideJump);
        })
        .AddTo(UntilDestroyed);
    (_character->StateEnum | Select([](PlayerStateEnum state) {
         return state == PlayerStateEnum::WoundedFall || state == PlayerStateEnum::Dead;
     }) |
     DistinctUntilChanged())
        .Subscribe([this](bool isHurt) { SetTopLayer(isHurt); })
        .AddTo(UntilDestroyed);
    (_character->StateEnum | Select([](PlayerStateEnum state) { return state == PlayerStateEnum::Jetpack; }) |
     DistinctUntilChanged() | Skip(1))
        .Subscribe([this](bool isFlying) {
            if (isFlying) {
                JetpackParticles->Play();
                ShowTimeLeft();
                Extensions::EaseOutShow(*TimerContainer).AddTo(UntilDestroyed);
            } else {
                JetpackParticles->Stop();
                Extensions::EaseInHide(*TimerContainer).AddTo(UntilDestroyed);
            }
        })
        .AddTo(UntilDestroyed);
    _character->LookDirection.Subscribe([this](LookDirection direction) { Turn(direction); })
        .AddTo(UntilDestroyed);
}

void PlayerVisualization::BindHealth() {
    const CHealth& health = *_character->Health;
    health.OnDamage.Subscribe([this] { Anim->SetTrigger(Damage); }).AddTo(UntilDestroyed);
    (health.OnDamage | Debounce(BlinkDelay)).Subscribe([this] { Blink(); }).AddTo(UntilDestroyed);
    health.IsDead
        .Subscribe([this](bool isDead) {
            if (!isDead) Anim->SetTrigger(Respawn);
        })
        .AddTo(UntilDestroyed);
    CombineLatest(health.Health, _character->IsJetpackActive)
        .Subscribe([this](int lives, bool hasJetpack) { UpdateSkin(lives > 1, hasJetpack); })
        .AddTo(UntilDestroyed);
}

void PlayerVisualization::BindEvents(BoostContextModel& boosts) {
    (_character->CharacterEvent | FilterByType(_eventFilter))
        .Subscribe([this](const std::shared_ptr<const ICharacterEvent>& event) {
            if (auto run = std::dynamic_pointer_cast<const RunEvent>(event)) _forcedRun = run;
            PlayCharacterEvent(*event);
        })
        .AddTo(UntilDestroyed);
    boosts.Events
        .Subscribe([this](const std::shared_ptr<const IBoostEvent>& event) { PlayBoostEvent(*event); })
        .AddTo(UntilDestroyed);
}

void PlayerVisualization::OnFrame() {
    if (!_character) return;
    float seconds = Clocks::Current().Delta();
    _secondsToNextRandom -= seconds;
    if (_secondsToNextRandom <= 0) {
        _secondsToNextRandom = RandomPeriod;
        Anim->SetFloat(RandomValue, Random::Visual().Value());
    }
    PlayerStateEnum state = _character->StateEnum.Value();
    Anim->SetBool(IsFalling, state == PlayerStateEnum::Falling);
    Anim->SetBool(IsDigging, state == PlayerStateEnum::Dig);
    if (_dig) Anim->SetInt(DigState, static_cast<int>(_dig->DigState().Value()));
    Anim->SetBool(IsFlying, state == PlayerStateEnum::Jetpack);
    Anim->SetBool(IsPulledUp, state == PlayerStateEnum::PulledUp);
    Anim->SetBool(IsPulledDown, state == PlayerStateEnum::PulledDown);
    ShowMovement();
    KeepOutOfWalls(state);
    DuckUnderCeiling(state);
    ApplyScale();
    if (state == PlayerStateEnum::Jetpack) ShowTimeLeft();
}

void PlayerVisualization::ShowMovement() {
    float seconds = Clocks::Current().Delta();
    const WorldContext& world = _character->WorldContext;
    Vector2 velocity = _physics->MeasuredVelocityRelative.Value();
    float wantedSpeed = std::abs(_physics->TargetVelocityRelative.Value().X);
    bool looksRight = _character->LookDirection.Value() == LookDirection::Right;

    const PlayerStateEnum state = _character->StateEnum.Value();
    bool isRunning = state == PlayerStateEnum::Running;
    bool isAtRest = _restCondition.Update(wantedSpeed < 0.05f, seconds);
    Anim->SetBool(IsRunning, isRunning && !isAtRest);
    // When a trampoline or an enemy's head flings him into the air, he looks as if he jumped.
    constexpr float MinRiseVelocity = 2;
    const bool isRisingWithoutJump = (isRunning || state == PlayerStateEnum::Idle) &&
                                     !world.IsGround.Value() && velocity.Y > MinRiseVelocity;
    if (!std::exchange(_isRisingWithoutJump, isRisingWithoutJump) && isRisingWithoutJump)
        Anim->SetTrigger(Jump);
    // Once dead, he falls through everything below him.
    bool isSupported = world.IsGround.Value() && !_character->IsDead.Value();
    Anim->SetBool(IsOnGround, isSupported && std::abs(velocity.Y) < 0.05f);

    bool hasObstacleAhead = looksRight ? world.IsRight : world.IsLeft;
    bool isSlowed = wantedSpeed > 0.1f && std::abs(velocity.X) < 0.98f * wantedSpeed;
    Anim->SetBool(IsForwardObstacle, _obstacleCondition.Update(hasObstacleAhead, seconds) && isSlowed);

    float forwardVelocity = _physics->NormalizedVelocityRelative.Value().X * (looksRight ? 1.0f : -1.0f);
    bool isForced = _forcedRun->RunType != RunTypeEnum::None;
    Anim->SetFloat(XVelocity, isForced ? std::abs(_forcedRun->NormalizedVelocity) : forwardVelocity);

    CPlatform* ground = CPlatform::TryGet(world.Ground.Value());
    Anim->SetBool(IsSlippery, ground && IsSlipperyFloor(ground->Options));
}

void PlayerVisualization::KeepOutOfWalls(PlayerStateEnum state) {
    // `SnoutLength` is the distance from the middle of his head to his nose. `TailLength` is the distance
    // from the middle of his body to the tip of his tail. Both are a little short, so he may overlap a wall
    // slightly.
    constexpr float SnoutLength = 0.57f, TailLength = 0.42f, SmoothSeconds = 0.04f, MinWidth = 0.86f;
    float wantedShift = 0, width = 1;
    if (IsControllable(state) && state != PlayerStateEnum::WoundedFall) {
        float lookDirectionX = ToVector2(_character->LookDirection.Value()).X;
        float noseDistance = Head->LocalPosition().X + SnoutLength;
        // While he digs down, the hole leaves him half a cell on each side. Don't measure that: at first, his
        // chest is still above the walls of the hole.
        const bool isInHole = _dig && _dig->DigState().Value() == DigStateEnum::DigDown;
        constexpr Vector2 Chest(0, 0.1f);
        const float spaceAhead = isInHole ? 0.5f : FreeDistance(Chest, {lookDirectionX, 0}, noseDistance);
        const float spaceBehind =
            isInHole ? 0.5f : FreeDistance(Chest, {-lookDirectionX, 0}, TailLength + noseDistance);
        float maxShift = spaceAhead - noseDistance;
        float minShift = TailLength - spaceBehind;
        // At an edge he shifts inwards, so that all his paws are on the ground.
        constexpr float EdgeShift = 0.22f;
        float preferredShift = 0;
        if (state == PlayerStateEnum::Idle && _character->WorldContext.IsGround.Value())
            preferredShift =
                EdgeShift * static_cast<float>(HasFloor(lookDirectionX) - HasFloor(-lookDirectionX));
        wantedShift = lookDirectionX * (minShift > maxShift ? (minShift + maxShift) / 2
                                                            : std::clamp(preferredShift, minShift, maxShift));
        // A hole one cell wide is too narrow for him, so he makes himself slim there.
        if (minShift > maxShift)
            width = std::max(MinWidth, (spaceAhead + spaceBehind) / (noseDistance + TailLength));
    }
    _shift = SmoothDamp(_shift, wantedShift, _shiftVelocity, SmoothSeconds, Clocks::Current().Delta());
    _width = SmoothDamp(_width, width, _widthVelocity, SmoothSeconds, Clocks::Current().Delta());
}

void PlayerVisualization::DuckUnderCeiling(PlayerStateEnum state) {
    // From the middle of his head to its top, or nearly to the top of his helmet.
    const float crownHeight = _hasArmor ? 0.5f : 0.42f;
    constexpr float MinHeight = 0.7f, SmoothSeconds = 0.04f;
    // In cells per second: fast enough for a jump, but not so fast that he ducks in a single frame where a
    // roof begins.
    constexpr float DuckSpeed = 12;
    const Vector2 head = Head->LocalPosition().XY();
    const float feetY = SkeletonView->Object().LocalPosition().Y;
    const float crownY = feetY + head.Y + crownHeight;
    float wantedDistance = 0;
    if (IsControllable(state) && state != PlayerStateEnum::WoundedFall)
        wantedDistance =
            crownY - FreeDistance({_shift + (_looksRight ? head.X : -head.X), 0}, {0, 1}, crownY);
    const float seconds = Clocks::Current().Delta();
    _duckDistance = wantedDistance > _duckDistance
                        ? std::min(wantedDistance, _duckDistance + DuckSpeed * seconds)
                        : SmoothDamp(_duckDistance, wantedDistance, _duckVelocity, SmoothSeconds, seconds);
    // Move him down as far as there is air below his paws, and squash him for the rest.
    const float drop =
        _duckDistance > 0 ? FreeDistance({_shift, 0}, {0, -1}, _duckDistance - feetY) + feetY : 0;
    Object().SetLocalPosition({_shift, -drop});
    _height = std::clamp(1 - (_duckDistance - drop) / (crownY - feetY), MinHeight, 1.0f);
}

void PlayerVisualization::ApplyScale() {
    SkeletonView->Object().SetLocalScale({_looksRight ? _width : -_width, _height});
}

bool PlayerVisualization::HasFloor(float directionX) const {
    constexpr float PawDistance = 0.32f, RayLength = 0.7f;
    const Vector2 from = Object().Parent()->Position().XY() + Vector2(directionX * PawDistance, 0);
    std::array<PhysicsHit, 1> buffer;
    return !GetWorld()
                .System<Physics>()
                .RayCast(from, {0, -1}, RayLength, buffer, {.Layers = SolidLayers, .IncludesTriggers = false})
                .empty();
}

float PlayerVisualization::FreeDistance(const Vector2& start, const Vector2& direction, float length) const {
    Vector2 from = Object().Parent()->Position().XY() + start;
    std::array<PhysicsHit, 4> buffer;
    for (const PhysicsHit& hit : GetWorld().System<Physics>().RayCast(
             from, direction, length, buffer, {.Layers = SolidLayers, .IncludesTriggers = false})) {
        // Planks don't block him from below: he can jump up through them.
        if (direction.Y > 0 && hit.Collider->Settings().IsOneWay) continue;
        CTile* tile = CTile::TryGet(*hit.Collider);
        // The tile that he is digging doesn't block him.
        if (!tile || tile->State.Value().Stage < TileStageEnum::Digging) return hit.Distance;
    }
    return length;
}

void PlayerVisualization::ShowTimeLeft() {
    IJetpack* jetpack = _character->Jetpack.Value();
    int secondsLeft = jetpack ? static_cast<int>(std::ceil(jetpack->TimeLeft().Value())) : 0;
    if (secondsLeft == std::exchange(_displayedSeconds, secondsLeft)) return;
    Timer->Text = std::to_string(secondsLeft);
}

void PlayerVisualization::PlayCharacterEvent(const ICharacterEvent& event) {
    if (auto* run = dynamic_cast<const RunEvent*>(&event)) {
        Anim->SetInt(ForceRunType, static_cast<int>(run->RunType));
    } else if (auto* turn = dynamic_cast<const TurnEvent*>(&event)) {
        Turn(turn->Direction);
    } else if (auto* landing = dynamic_cast<const LandEvent*>(&event)) {
        Anim->SetFloat(FallHeight, landing->Height);
    } else if (auto* refusal = dynamic_cast<const UnableToDigEvent*>(&event)) {
        if (refusal->Dir != DirectionEnum::Up)
            Anim->SetTrigger(refusal->Dir == DirectionEnum::Down ? NoDown : NoSide);
    } else if (dynamic_cast<const BarkEvent*>(&event)) {
        Anim->SetTrigger(Bark);
    } else if (dynamic_cast<const PeeEvent*>(&event)) {
        Anim->SetTrigger(Pee);
    } else if (dynamic_cast<const PullLeverEvent*>(&event)) {
        Anim->SetTrigger(Pull);
    } else if (dynamic_cast<const SniffEvent*>(&event)) {
        Anim->SetTrigger(Sniff);
    } else if (dynamic_cast<const HappyEvent*>(&event)) {
        Anim->SetTrigger(Happy);
    } else if (dynamic_cast<const ConfusedEvent*>(&event)) {
        Anim->SetTrigger(Confused);
    }
}

void PlayerVisualization::PlayBoostEvent(const IBoostEvent& event) {
    if (dynamic_cast<const HorizontalRocketLaunchEvent*>(&event)) Anim->SetTrigger(HorLaunch);
}

void PlayerVisualization::Turn(LookDirection direction) {
    if (direction == std::exchange(_targetDirection, direction)) return;
    bool isRight = direction == LookDirection::Right;
    Anim->SetTrigger(isRight ? TurnRight : TurnLeft);
    _flipTimer = Engine::Timer(TurnFlipDelay).Subscribe([this, isRight] {
        _looksRight = isRight;
        ApplyScale();
    });
}

void PlayerVisualization::UpdateSkin(bool hasArmor, bool hasJetpack) {
    if (hasArmor == _hasArmor && hasJetpack == _hasJetpack) return;
    bool isRemoved = false;
    if (hasArmor != _hasArmor) {
        Anim->SetTrigger(hasArmor ? ArmorOn : ArmorOff);
        isRemoved = !hasArmor;
    } else {
        Anim->SetTrigger(hasJetpack ? JetpackOn : JetpackOff);
        isRemoved = !hasJetpack;
    }
    _hasArmor = hasArmor;
    _hasJetpack = hasJetpack;
    _skinTimer = Engine::Timer(isRemoved ? EquipmentRemovalSeconds : 0).Subscribe([this] {
        SetSkin(_hasArmor, _hasJetpack);
    });
}

void PlayerVisualization::SetSkin(bool hasArmor, bool hasJetpack) {
    SkeletonView->SetSkin(hasArmor     ? hasJetpack ? "ShieldJetpack" : "Shield"
                          : hasJetpack ? "Jetpack"
                                       : "Base");
}

void PlayerVisualization::SetTopLayer(bool isOn) {
    if (isOn) {
        Renderer->SortingOrder = TopOrder;
    } else {
        LayerSetter->ResetLayer();
    }
}

void PlayerVisualization::Blink() {
    if (_blinkTween.IsPlaying() || !_character->Health->IsImmortal.Value()) return;
    Sequence blink;
    for (int i = 0; i < 3; ++i) {
        blink.Append(FadeTo(*Renderer, 0, 0.1).Eased(Ease::InCirc));
        blink.Append(FadeTo(*Renderer, 1, 0.3).Eased(Ease::OutCirc));
    }
    blink.Eased(Ease::OutSine);
    _blinkTween = std::move(blink);
}

}  // namespace Quarro
