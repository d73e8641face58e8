#pragma once

#include "engine/animation/Tween.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/UiImage.h"
#include "game/Namespaces.h"

namespace Quarro {

// Shows the state of an on-screen button: hidden, normal, pressed, or pulsing because a hint points at it.
class ControlButtonView : public ComponentOf<ControlButtonView, UiElement> {
public:
    static constexpr float NormalAlpha = 0.6f;
    static constexpr float SelectedScale = 1.1f;
    static constexpr float HighlightedScale = 1.15f;

    static void Describe(Description<ControlButtonView>& fields);

    void SetAvailable(bool isAvailable) { SetAndAnimate(_isAvailable, isAvailable); }
    void SetSelected(bool isSelected) { SetAndAnimate(_isSelected, isSelected); }
    void SetHighlighted(bool isHighlighted) { SetAndAnimate(_isHighlighted, isHighlighted); }
    bool IsAvailable() const { return _isAvailable; }
    bool IsSelected() const { return _isSelected; }
    bool IsHighlighted() const { return _isHighlighted; }

private:
    void SetAndAnimate(bool& field, bool value);

    Ref<Engine::CanvasGroup> _canvasGroup;
    Ref<UiImage> _image;
    // Replaces the image's own sprite while a hint points at the button.
    std::shared_ptr<Sprite> _highlightedSprite;

    bool _isAvailable = true;
    bool _isSelected = false;
    bool _isHighlighted = false;
    Tween _scaleTween;
};

}  // namespace Quarro
