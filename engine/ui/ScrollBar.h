#pragma once

#include "engine/ui/ScrollArea.h"

namespace Engine {

// Shows which part of a scroll area is visible, and scrolls it when dragged. The handle is hidden while
// everything fits.
class ScrollBar : public ComponentOf<ScrollBar, PointerTarget> {
public:
    static void Describe(Description<ScrollBar>& fields);

    Ref<ScrollArea> ScrollTarget;
    // The handle's parent is the track that it moves along.
    Ref<UiRect> Handle;
    bool IsVertical = true;

    void OnDragged(const PointerEvent& event) override;
    void OnEnabled() override;
    void OnFrame() override;
};

}  // namespace Engine
