#include "engine/ui/LayoutGroup.h"

#include "engine/scene/RegisterComponent.h"

#include <algorithm>

namespace Engine {

REGISTER_COMPONENT(LayoutElement);
REGISTER_COMPONENT(SizeFitter);

UiLengths LayoutGroup::WantedLengthsOf(const SceneObject& object, UiAxis axis) {
    UiLengths result;
    const LayoutElement* layoutElement = nullptr;
    for (const auto& component : object.Components()) {
        if (!component->IsActive() || !component->Type().Is(TypeOf<UiElement>())) continue;
        if (component->Type().Is(TypeOf<LayoutElement>()))
            layoutElement = static_cast<const LayoutElement*>(component.get());
        UiLengths lengths = static_cast<UiElement&>(*component).WantedLengths(axis);
        result.Min = std::max(result.Min, lengths.Min);
        result.Preferred = std::max(result.Preferred, lengths.Preferred);
        result.Flexible = std::max(result.Flexible, lengths.Flexible);
    }
    if (layoutElement) {
        if (ValueAlong(layoutElement->Min(), axis) >= 0) result.Min = ValueAlong(layoutElement->Min(), axis);
        if (ValueAlong(layoutElement->Preferred(), axis) >= 0)
            result.Preferred = ValueAlong(layoutElement->Preferred(), axis);
        if (ValueAlong(layoutElement->Flexible(), axis) >= 0)
            result.Flexible = ValueAlong(layoutElement->Flexible(), axis);
    }
    if (result.Preferred < 0) {
        const UiRect* area = UiRect::Of(object);
        result.Preferred = std::max(result.Min, area ? ValueAlong(area->Size(), axis) : 0);
    }
    result.Preferred = std::max(result.Preferred, result.Min);
    return result;
}

bool LayoutGroup::IsIgnored(const SceneObject& object) {
    if (!object.IsActiveSelf() || !UiRect::Of(object)) return true;
    auto* element = object.Get<LayoutElement>();
    return element && element->IgnoresLayout();
}

void LayoutGroup::Place(UiRect& child, UiAxis axis, float start, float length) {
    Vector2 min = child.AnchorMin(), max = child.AnchorMax(), position = child.AnchoredPosition();
    Vector2 size = child.Size();
    if (axis == UiAxis::X) {
        min.X = max.X = 0;
        size.X = length;
        position.X = start + length * child.Pivot().X;
    } else {
        min.Y = max.Y = 0;
        size.Y = length;
        position.Y = start + length * child.Pivot().Y;
    }
    if (min != child.AnchorMin() || max != child.AnchorMax()) child.SetAnchors(min, max);
    if (size != child.Size()) child.SetSize(size);
    if (position != child.AnchoredPosition()) child.SetAnchoredPosition(position);
}

void LayoutElement::Describe(Description<LayoutElement>& fields) {
    fields.Add("IgnoresLayout", &LayoutElement::_ignoresLayout)
        .Add("Min", &LayoutElement::_min)
        .Add("Preferred", &LayoutElement::_preferred)
        .Add("Flexible", &LayoutElement::_flexible);
}

void SizeFitter::Describe(Description<SizeFitter>& fields) {
    fields.Add("FitsWidth", &SizeFitter::_fitsWidth).Add("FitsHeight", &SizeFitter::_fitsHeight);
}

void SizeFitter::FitSelf(UiAxis axis) {
    if (!(axis == UiAxis::X ? _fitsWidth : _fitsHeight)) return;
    Vector2 size = Area().Size();
    (axis == UiAxis::X ? size.X : size.Y) = WantedLengthsOf(Object(), axis).Preferred;
    Area().SetSize(size);
}

}  // namespace Engine
