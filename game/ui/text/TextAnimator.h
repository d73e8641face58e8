#pragma once

#include "engine/animation/Curve.h"
#include "engine/ui/UiLabel.h"
#include "game/Namespaces.h"

#include <string>

namespace Quarro {

// Makes a label's letters pop in one after the other, whenever the label is shown or its text changes. Runs
// in real time.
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
    // Shows the letters as they are `seconds` after the first one began to appear.
    void Show(float seconds);

    Ref<UiLabel> _text;
    // A letter's scale while it appears. The curve's time runs from 0 to 1.
    Curve _scaleCurve = Curve::Line(0, 0, 1, 1);
    // The letter's height above its final position, over the same time.
    Curve _positionCurve;

    std::string _prevText;
    // Seconds since the first letter began to appear; negative once all letters are shown.
    float _revealSeconds = -1;
};

}  // namespace Quarro
