#pragma once

#include "engine/flow/Subject.h"
#include "engine/scene/ComponentType.h"
#include "game/player/CharacterAudioEventEnum.h"

namespace Engine {
class Animator;
class Figure;
}  // namespace Engine

namespace Quarro {

// Emits an event for each sound that a figure's movements make. There is one subclass for each way of
// animating the figure.
class CharacterAudioEventExposer : public ComponentOf<CharacterAudioEventExposer> {
public:
    Stream<CharacterAudioEventEnum> AsStream() const { return _events; }

protected:
    Subject<CharacterAudioEventEnum> _events;
};

// For a figure with an `Animator`. Its clips send the numbers of `CharacterAudioEventEnum`.
class AnimatorCharacterAudioEventExposer
    : public ComponentOf<AnimatorCharacterAudioEventExposer, CharacterAudioEventExposer> {
public:
    void OnCreated() override;
};

// For a figure without an `Animator`, as in cutscenes. Only emits its steps.
class AnimationCharacterAudioEventExposer
    : public ComponentOf<AnimationCharacterAudioEventExposer, CharacterAudioEventExposer> {
public:
    static void Describe(Description<AnimationCharacterAudioEventExposer>& fields);

    // Defaults to the figure on this object.
    Ref<Figure> Skeleton;

    void OnCreated() override;
};

}  // namespace Quarro
