#pragma once

#include "engine/animation/Tween.h"
#include "engine/flow/Task.h"
#include "engine/ui/UiImage.h"
#include "game/Namespaces.h"

namespace Quarro {

// The icon of a part of a collection or artifact that lies in a level. Dark until the part is found; then the
// icon flips over, and glows as long as the game isn't paused.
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
    Tween _glowing;
    Tween _breathing;
};

}  // namespace Quarro
