#include "engine/ui/LayoutGroup.h"

#include "engine/scene/RegisterComponent.h"

#include <algorithm>

namespace Engine {

REGISTER_COMPONENT(LayoutElement);
REGISTER_COMPONENT(SizeFitter);

UiLengths LayoutGroup::WantedLengthsOf(const SceneObject& object, UiAxis axis) {
    UiLengths wanted;
    const LayoutElement* own = nullptr;
    for (const auto& component : object.Components()) {
        if (!component->IsActive() || !component->Type().Is(TypeOf<UiElement>())) continue;
        if (component->Type().Is(TypeOf<LayoutElement>()))
            own = static_cast<const LayoutElement*>(component.get());
        UiLengths lengths = static_cast<UiElement&>(*component).WantedLengths(axis);
        wanted.Min = std::max(wanted.Min, lengths.Min);
        wanted.Preferred = std::max(wanted.Preferred, lengths.Preferred);
        wanted.Flexible = std::max(wanted.Flexible, lengths.Flexible);
    }
    if (own) {
        if (Along(own->Min(), axis) >= 0) wanted.Min = Along(own->Min(), axis);
        if (Along(own->Preferred(), axis) >= 0) wanted.Preferred = Along(own->Preferred(), axis);
        if (Along(own->Flexible(), axis) >= 0) wanted.Flexible = Along(own->Flexible(), axis);
    }
    if (wanted.Preferred < 0) {
        const UiRect* area = UiRect::Of(object);
        wanted.Preferred = std::max(wanted.Min, area ? Along(area->Size(), axis) : 0);
    }
    wanted.Preferred = std::max(wanted.Preferred, wanted.Min);
    return wanted;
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
