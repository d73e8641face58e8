#include "engine/ui/ScrollBar.h"

#include "engine/scene/RegisterComponent.h"
#include "engine/ui/LayoutGroup.h"

#include <algorithm>

namespace Engine {

REGISTER_COMPONENT(ScrollBar);

void ScrollBar::Describe(Description<ScrollBar>& fields) {
    fields.Add("ScrollTarget", &ScrollBar::ScrollTarget)
        .Add("Handle", &ScrollBar::Handle)
        .Add("IsVertical", &ScrollBar::IsVertical);
}

void ScrollBar::OnEnabled() { AcceptedInput = TakesPress | TakesDrag; }

void ScrollBar::OnDragged(const PointerEvent& event) {
    if (!ScrollTarget) return;
    UiAxis axis = IsVertical ? UiAxis::Y : UiAxis::X;
    float handleTravel = LayoutGroup::ValueAlong(Area().Size(), axis) *
                         (1 - LayoutGroup::ValueAlong(ScrollTarget->VisibleFraction(), axis));
    if (handleTravel <= 0) return;
    Vector2 position = ScrollTarget->Position().Value();
    float& coordinate = IsVertical ? position.Y : position.X;
    coordinate =
        std::clamp(coordinate + LayoutGroup::ValueAlong(event.Delta, axis) / handleTravel, 0.0f, 1.0f);
    ScrollTarget->SetPosition(position);
}

void ScrollBar::OnFrame() {
    if (!ScrollTarget || !Handle) return;
    // As a fraction of the track's length. A shorter handle would be hard to see.
    constexpr float MinHandleFraction = 0.08f;
    UiAxis axis = IsVertical ? UiAxis::Y : UiAxis::X;
    float visibleFraction = LayoutGroup::ValueAlong(ScrollTarget->VisibleFraction(), axis);
    Handle->Object().SetActive(visibleFraction < 1);
    if (visibleFraction >= 1) return;
    float length = std::max(MinHandleFraction, visibleFraction);
    float start = std::clamp(LayoutGroup::ValueAlong(ScrollTarget->Position().Value(), axis), 0.0f, 1.0f) *
                  (1 - length);
    Vector2 min{0, 0}, max{1, 1};
    (IsVertical ? min.Y : min.X) = start;
    (IsVertical ? max.Y : max.X) = start + length;
    if (min != Handle->AnchorMin() || max != Handle->AnchorMax()) Handle->SetAnchors(min, max);
}

}  // namespace Engine
