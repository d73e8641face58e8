#include "game/player/view/PlayerAudioBinder.h"

#include "engine/scene/RegisterComponent.h"
#include "game/content/tiles/CTile.h"
#include "game/level/bodies/CPlatform.h"
#include "game/level/grid/LevelBuilderModel.h"

#include <cmath>

namespace Quarro {

REGISTER_COMPONENT(PlayerAudioBinder);

// Pelko must slide faster than this to make a sound, in cells per second.
constexpr float SlideVelocity = 0.2f;

void PlayerAudioBinder::Describe(Description<PlayerAudioBinder>& fields) {
    fields.Require("Audio", &PlayerAudioBinder::Audio)
        .Add("EarthStepAudio", &PlayerAudioBinder::EarthStepAudio)
        .Add("StoneStepAudio", &PlayerAudioBinder::StoneStepAudio)
        .Require("AnimatorEventExposer", &PlayerAudioBinder::AnimatorEventExposer);
}

void PlayerAudioBinder::Configure(const PlayerModel& model, AudioContextModel& context,
                                  const LevelBuilderModel* level) {
    _level = level;
    for (const Ref<AudioDirector>& director : {Audio, EarthStepAudio, StoneStepAudio}) {
        if (director) director->SetContext(context);
    }
    _character = model.CharacterContext.Value();
    _physics = model.PhysicsContext.Value();
    AnimatorEventExposer->AsStream()
        .Subscribe([this](CharacterAudioEventEnum event) {
            AudioEventEnum sound = ToAudioEvent(event);
            AudioDirector& director = sound == AudioEventEnum::Step ? StepAudio() : *Audio;
            if (sound != AudioEventEnum::None) director.Model().Event.Next(sound);
            if (event == CharacterAudioEventEnum::Sniff) Toggle(AudioEventEnum::Sniff, true);
        })
        .AddTo(UntilDestroyed);
    _character->StateEnum
        .Subscribe(
            [this](PlayerStateEnum state) { Toggle(AudioEventEnum::Fly, state == PlayerStateEnum::Jetpack); })
        .AddTo(UntilDestroyed);
    // Play a sound when he comes back to life. Skip the first value: he hasn't died yet.
    (_character->Health->IsDead | Skip(1))
        .Subscribe([this](bool isDead) {
            if (!isDead) Audio->Model().Event.Next(AudioEventEnum::Custom4);
        })
        .AddTo(UntilDestroyed);
    (_character->Health->Health | Select([](int health) { return health > 1; }) | DistinctUntilChanged())
        .Subscribe([this](bool hasShield) {
            if (hasShield) Audio->Model().Event.Next(AudioEventEnum::Custom1);
        })
        .AddTo(UntilDestroyed);
}

AudioDirector& PlayerAudioBinder::StepAudio() const {
    const Ref<SceneObject>& ground = _character->WorldContext.Ground.Value();
    const CTile* tile = ground ? CTile::TryGet(ground) : nullptr;
    const bool isEarth = tile && CanDig(tile->State.Value().Type);
    const Ref<AudioDirector>& director = isEarth ? EarthStepAudio : StoneStepAudio;
    const bool isLawn = isEarth && _level && _level->Ground.HasLawnBelow(tile->Cell() + Vector2Int(0, 1));
    return director && !isLawn ? *director : *Audio;
}

static bool IsSliding(IReadOnlyCharacterContext& character, IReadOnlyPhysicsContext& physics) {
    float velocity = physics.MeasuredVelocityRelative.Value().X;
    if (std::abs(velocity) <= SlideVelocity) return false;
    CPlatform* ground = CPlatform::TryGet(character.WorldContext.GroundCenter.Value());
    if (!ground || !IsSlipperyFloor(ground->Options)) return false;
    PlayerStateEnum state = character.StateEnum.Value();
    bool slidesBackwards = velocity * ToVector2(character.LookDirection.Value()).X < 0;
    return state == PlayerStateEnum::Idle || (state == PlayerStateEnum::Running && slidesBackwards);
}

void PlayerAudioBinder::OnFrame() {
    if (!_character) return;
    bool isSliding = IsSliding(*_character, *_physics);
    if (isSliding != std::exchange(_isSliding, isSliding)) Toggle(AudioEventEnum::Custom2, isSliding);
}

}  // namespace Quarro
