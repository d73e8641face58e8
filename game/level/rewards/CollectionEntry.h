#pragma once

#include "engine/animation/Tween.h"
#include "engine/flow/Task.h"
#include "engine/ui/UiImage.h"
#include "game/Namespaces.h"

namespace Quarro {

// One of the pieces in a level: an empty slot until the player has found the piece, then its icon. The frame
// behind the icon pulses while game time runs.
class CollectionEntry : public ComponentOf<CollectionEntry, UiElement> {
public:
    static constexpr double PulsePeriod = 1.5;
    static constexpr float PulseAmplitude = 1.08f;

    static void Describe(Description<CollectionEntry>& fields);

    void Configure(std::shared_ptr<Sprite> icon, bool isCollected);
    void Reveal() { SetRevealed(true, false); }
    void SetRevealed(bool isRevealed, bool skipAnimation);

private:
    void Flip();
    void Pulse();

    Ref<UiImage> _activeView;
    Ref<UiImage> _inactiveView;
    Ref<UiImage> _icon;
    Tween _flipTween;
    Tween _fadeTween;
    Tween _scaleTween;
};

}  // namespace Quarro
