#pragma once

#include "engine/ui/ScrollArea.h"

namespace Engine {

// Shows which part of a scroll area is seen, and moves it when it is dragged. Hidden while all fits.
class ScrollBar : public ComponentOf<ScrollBar, PointerTarget> {
public:
    static void Describe(Description<ScrollBar>& fields);

    Ref<ScrollArea> Scrolled;
    // Lies in the object that it moves along.
    Ref<UiRect> Handle;
    bool IsColumn = true;

    void OnDragged(const PointerEvent& event) override;
    void OnEnabled() override;
    void OnFrame() override;
};

}  // namespace Engine
