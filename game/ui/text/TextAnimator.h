#pragma once

#include "engine/animation/Curve.h"
#include "engine/ui/UiLabel.h"
#include "game/Namespaces.h"

#include <string>

namespace Quarro {

// Makes the letters of the label beside it pop in one after the other, whenever it is shown or its text
// changes. Runs in real time.
class TextAnimator : public ComponentOf<TextAnimator, UiElement> {
public:
    static constexpr float CharacterFadePeriod = 0.1f;
    static constexpr float CharacterFadeDelay = 0.04f;
    static void Describe(Description<TextAnimator>& fields);

    // Hides all letters and starts over.
    void AnimateReveal();

    void OnEnabled() override;
    void OnLateFrame() override;

private:
    void Show(float seconds);

    Ref<UiLabel> _text;
    // A letter's scale while it appears, from time 0 to 1.
    Curve _scaleCurve = Curve::Line(0, 0, 1, 1);
    // How far the letter is above its place during that time.
    Curve _positionCurve;

    std::string _prevText;
    // The time since the start, in seconds; below 0 once all letters are shown.
    float _seconds = -1;
};

}  // namespace Quarro
