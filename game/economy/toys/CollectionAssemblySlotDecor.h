#pragma once

#include "engine/animation/Tween.h"
#include "engine/ui/CanvasGroup.h"
#include "game/Namespaces.h"

namespace Quarro {

// A detail on a piece of an old toy, shown only while the toy is whole.
class CollectionAssemblySlotDecor : public ComponentOf<CollectionAssemblySlotDecor, UiElement> {
public:
    static void Describe(Description<CollectionAssemblySlotDecor>& fields);

    // Fades the detail in or out. If `seconds` is 0, it appears or disappears at once.
    void SetVisible(bool isVisible, double seconds);

private:
    Ref<CanvasGroup> _canvasGroup;
    Tween _fadeTween;
};

}  // namespace Quarro
