#pragma once

#include "engine/animation/Tween.h"
#include "engine/flow/Subject.h"
#include "engine/ui/UiElement.h"
#include "game/Namespaces.h"

namespace Quarro {

// A bar that fills from the left, at once or over time, even while the game is paused.
class ProgressBar : public ComponentOf<ProgressBar, UiElement> {
public:
    static constexpr float ProgressBarMinFill = 0.1f;
    static constexpr double FillSeconds = 1;

    struct ValueChange {
        float Old = 0;
        float New = 0;
    };
    static void Describe(Description<ProgressBar>& fields);

    // How full the bar is, from 0 to 1. It always looks at least a tenth full.
    float ProgressBarValue() const { return _progressBarValue; }
    void SetProgressBarValue(float value);
    void SetProgress(float progress, bool isImmediate);

    // Emits each time the value is set.
    Subject<ValueChange> OnValueChange;

private:
    Ref<UiRect> _progressBarFill;
    float _progressBarValue = 0;
    Tween _animation;
};

}  // namespace Quarro
