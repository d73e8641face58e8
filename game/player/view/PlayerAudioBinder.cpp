#include "game/player/view/PlayerAudioBinder.h"

#include "engine/scene/RegisterComponent.h"
#include "game/level/bodies/CPlatform.h"

#include <cmath>

namespace Quarro {

REGISTER_COMPONENT(PlayerAudioBinder);

// Cells a second.
constexpr float SlideVelocity = 0.2f;

void PlayerAudioBinder::Describe(Description<PlayerAudioBinder>& fields) {
    fields.Require("Audio", &PlayerAudioBinder::Audio)
        .Require("AnimatorEventExposer", &PlayerAudioBinder::AnimatorEventExposer);
}

void PlayerAudioBinder::Configure(const PlayerModel& model, AudioContextModel& context) {
    Audio->SetContext(context);
    _character = model.CharacterContext.Value();
    _physics = model.PhysicsContext.Value();
    AnimatorEventExposer->AsStream()
        .Subscribe([this](CharacterAudioEventEnum event) {
            AudioEventEnum sound = ToAudioEvent(event);
            if (sound != AudioEventEnum::None) Audio->Model().Event.Next(sound);
            if (event == CharacterAudioEventEnum::Sniff) Toggle(AudioEventEnum::Sniff, true);
        })
        .AddTo(UntilDestroyed);
    _character->StateEnum
        .Subscribe(
            [this](PlayerStateEnum state) { Toggle(AudioEventEnum::Fly, state == PlayerStateEnum::Jetpack); })
        .AddTo(UntilDestroyed);
    (_character->Health->Health | Select([](int health) { return health > 1; }) | DistinctUntilChanged())
        .Subscribe([this](bool hasShield) {
            if (hasShield) Audio->Model().Event.Next(AudioEventEnum::Custom1);
        })
        .AddTo(UntilDestroyed);
}

static bool IsSliding(IReadOnlyCharacterContext& character, IReadOnlyPhysicsContext& physics) {
    float velocity = physics.MeasuredVelocityRelative.Value().X;
    if (std::abs(velocity) <= SlideVelocity) return false;
    CPlatform* ground = CPlatform::TryGet(character.WorldContext.GroundCenter.Value());
    if (!ground || !IsSlipperyFloor(ground->Options)) return false;
    PlayerStateEnum state = character.StateEnum.Value();
    bool runsAgainstIt = velocity * ToVector2(character.LookDirection.Value()).X < 0;
    return state == PlayerStateEnum::Idle || (state == PlayerStateEnum::Running && runsAgainstIt);
}

void PlayerAudioBinder::OnFrame() {
    if (!_character) return;
    bool isSliding = IsSliding(*_character, *_physics);
    if (isSliding != std::exchange(_isSliding, isSliding)) Toggle(AudioEventEnum::Custom2, isSliding);
}

}  // namespace Quarro
