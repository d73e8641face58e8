#pragma once

#include "engine/flow/Subject.h"
#include "engine/scene/ComponentType.h"
#include "game/player/CharacterAudioEventEnum.h"

namespace Engine {
class Animator;
class Figure;
}  // namespace Engine

namespace Quarro {

// Tells what can be heard of the figure beside it, as the clips of its animator say.
class AnimatorCharacterAudioEventExposer : public ComponentOf<AnimatorCharacterAudioEventExposer> {
public:
    Stream<CharacterAudioEventEnum> AsStream() const { return _events; }

    void OnCreated() override;

private:
    Subject<CharacterAudioEventEnum> _events;
};

// The steps of a figure that plays its clips without an animator.
class AnimationCharacterAudioEventExposer : public ComponentOf<AnimationCharacterAudioEventExposer> {
public:
    static void Describe(Description<AnimationCharacterAudioEventExposer>& fields);

    // The one beside it if none is named.
    Ref<Figure> Skeleton;
    Stream<CharacterAudioEventEnum> AsStream() const { return _events; }

    void OnCreated() override;

private:
    Subject<CharacterAudioEventEnum> _events;
};

}  // namespace Quarro
