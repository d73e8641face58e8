#pragma once

#include "engine/flow/Subject.h"
#include "engine/scene/ComponentType.h"
#include "game/player/CharacterAudioEventEnum.h"

namespace Engine {
class Animator;
class Figure;
}  // namespace Engine

namespace Quarro {

// Tells what can be heard of a figure as it moves. How it is moved says which of the two below it needs.
class CharacterAudioEventExposer : public ComponentOf<CharacterAudioEventExposer> {
public:
    Stream<CharacterAudioEventEnum> AsStream() const { return _events; }

protected:
    Subject<CharacterAudioEventEnum> _events;
};

// Of the figure beside it, as the clips of its animator say.
class AnimatorCharacterAudioEventExposer
    : public ComponentOf<AnimatorCharacterAudioEventExposer, CharacterAudioEventExposer> {
public:
    void OnCreated() override;
};

// The steps of a figure that is told which clips to play, as in a cutscene.
class AnimationCharacterAudioEventExposer
    : public ComponentOf<AnimationCharacterAudioEventExposer, CharacterAudioEventExposer> {
public:
    static void Describe(Description<AnimationCharacterAudioEventExposer>& fields);

    // The one beside it if none is named.
    Ref<Figure> Skeleton;

    void OnCreated() override;
};

}  // namespace Quarro
