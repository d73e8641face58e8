#pragma once

#include "engine/animation/Tween.h"
#include "engine/flow/Task.h"
#include "engine/ui/UiImage.h"
#include "game/Namespaces.h"

namespace Quarro {

// An icon that shows whether the player has found one of the pieces in a level. It is dark until the piece is
// found, and then flips over. The icon of a found piece pulses while game time runs.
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
    Tween _flipping;
    Tween _fading;
    Tween _scaling;
};

}  // namespace Quarro
