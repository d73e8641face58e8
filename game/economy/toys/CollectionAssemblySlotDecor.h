#pragma once

#include "engine/animation/Tween.h"
#include "engine/ui/CanvasGroup.h"
#include "game/Namespaces.h"

namespace Quarro {

// A part of an old toy's piece that is only there while the toy is whole.
class CollectionAssemblySlotDecor : public ComponentOf<CollectionAssemblySlotDecor, UiElement> {
public:
    static void Describe(Description<CollectionAssemblySlotDecor>& fields);

    // No time: at once.
    void SetVisible(bool isVisible, double seconds);

private:
    Ref<CanvasGroup> _canvasGroup;
    Tween _fading;
};

}  // namespace Quarro
