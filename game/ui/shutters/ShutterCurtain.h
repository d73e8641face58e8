#pragma once

#include "engine/animation/Tween.h"
#include "engine/ui/UiElement.h"
#include "game/Namespaces.h"

namespace Quarro {

// Two halves of earth that close over the screen from above and below.
class ShutterCurtain : public ComponentOf<ShutterCurtain, UiElement> {
public:
    static void Describe(Description<ShutterCurtain>& fields);

    // Cover and uncover the screen; at once if `seconds` is 0.
    void Close(float seconds);
    void Open(float seconds);

private:
    void MoveTo(float closedFraction, float seconds, Ease ease);
    void SetClosedFraction(float closedFraction);

    // The two halves. Each fills half the screen when the curtain is closed.
    Ref<UiRect> _upper;
    Ref<UiRect> _lower;
    // To open, each half moves by its own height plus this, in canvas units, so that the art along its edge
    // leaves the screen too.
    float _overlap = 60;
    // How far the curtain is closed: 0 when the halves are out of sight, 1 when they cover the screen.
    float _closedFraction = 0;
    Tween _moveTween;
};

}  // namespace Quarro
