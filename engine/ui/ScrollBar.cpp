#include "engine/ui/ScrollBar.h"

#include "engine/scene/RegisterComponent.h"
#include "engine/ui/LayoutGroup.h"

#include <algorithm>

namespace Engine {

REGISTER_COMPONENT(ScrollBar);

void ScrollBar::Describe(Description<ScrollBar>& fields) {
    fields.Add("Scrolled", &ScrollBar::Scrolled)
        .Add("Handle", &ScrollBar::Handle)
        .Add("IsColumn", &ScrollBar::IsColumn);
}

void ScrollBar::OnEnabled() { AcceptedInput = TakesPress | TakesDrag; }

void ScrollBar::OnDragged(const PointerEvent& event) {
    if (!Scrolled) return;
    UiAxis axis = IsColumn ? UiAxis::Y : UiAxis::X;
    float room =
        LayoutGroup::Along(Area().Size(), axis) * (1 - LayoutGroup::Along(Scrolled->VisibleFraction(), axis));
    if (room <= 0) return;
    Vector2 position = Scrolled->Position().Value();
    float& moved = IsColumn ? position.Y : position.X;
    moved = std::clamp(moved + LayoutGroup::Along(event.Delta, axis) / room, 0.0f, 1.0f);
    Scrolled->SetPosition(position);
}

void ScrollBar::OnFrame() {
    if (!Scrolled || !Handle) return;
    // As a fraction of the track's length. A shorter handle would be hard to see.
    constexpr float MinHandleFraction = 0.08f;
    UiAxis axis = IsColumn ? UiAxis::Y : UiAxis::X;
    float visibleFraction = LayoutGroup::Along(Scrolled->VisibleFraction(), axis);
    Handle->Object().SetActive(visibleFraction < 1);
    if (visibleFraction >= 1) return;
    float length = std::max(MinHandleFraction, visibleFraction);
    float start =
        std::clamp(LayoutGroup::Along(Scrolled->Position().Value(), axis), 0.0f, 1.0f) * (1 - length);
    Vector2 min{0, 0}, max{1, 1};
    (IsColumn ? min.Y : min.X) = start;
    (IsColumn ? max.Y : max.X) = start + length;
    if (min != Handle->AnchorMin() || max != Handle->AnchorMax()) Handle->SetAnchors(min, max);
}

}  // namespace Engine
