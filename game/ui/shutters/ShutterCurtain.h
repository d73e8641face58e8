#pragma once

#include "engine/animation/Tween.h"
#include "engine/ui/UiElement.h"
#include "game/Namespaces.h"

namespace Quarro {

// Two halves of earth that close over the screen from above and below.
class ShutterCurtain : public ComponentOf<ShutterCurtain, UiElement> {
public:
    static void Describe(Description<ShutterCurtain>& fields);

    // Immediate if `seconds` is 0.
    void Close(float seconds);
    void Open(float seconds);

private:
    void MoveTo(float closed, float seconds, Ease ease);
    void Place(float closed);

    // Each fills its half of the screen when the curtain is closed.
    Ref<UiRect> _upper;
    Ref<UiRect> _lower;
    // How far each reaches beyond its half, in canvas units.
    float _overlap = 60;
    // 0 while the halves are out of sight, 1 when they cover the screen.
    float _closed = 0;
    Tween _moving;
};

}  // namespace Quarro
