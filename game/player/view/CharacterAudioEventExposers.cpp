#include "game/player/view/CharacterAudioEventExposers.h"

#include "engine/animation/Animator.h"
#include "engine/animation/Figure.h"
#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(AnimatorCharacterAudioEventExposer, Animator);
REGISTER_COMPONENT(AnimationCharacterAudioEventExposer);

void AnimatorCharacterAudioEventExposer::OnCreated() {
    Object()
        .Need<Animator>()
        .Events
        .Subscribe([this](const ClipEvent& event) {
            _events.Next(static_cast<CharacterAudioEventEnum>(event.Number));
        })
        .AddTo(UntilDestroyed);
}

void AnimationCharacterAudioEventExposer::Describe(Description<AnimationCharacterAudioEventExposer>& fields) {
    fields.Add("Skeleton", &AnimationCharacterAudioEventExposer::Skeleton);
}

void AnimationCharacterAudioEventExposer::OnCreated() {
    if (!Skeleton) Skeleton = Object().Need<Figure>();
    Skeleton->Events
        .Subscribe([this](const ClipEvent& event) {
            if (event.Name == "Step") _events.Next(CharacterAudioEventEnum::Step);
        })
        .AddTo(UntilDestroyed);
}

}  // namespace Quarro
