#include "engine/ui/StackLayout.h"

#include "engine/scene/RegisterComponent.h"

#include <algorithm>

namespace Engine {

REGISTER_COMPONENT(StackLayout);

void StackLayout::Describe(Description<StackLayout>& fields) {
    fields.Add("IsColumn", &StackLayout::_isColumn)
        .Add("Padding", &StackLayout::_padding)
        .Add("Spacing", &StackLayout::_spacing)
        .Add("Align", &StackLayout::_align)
        .Add("SizesWidth", &StackLayout::_sizesWidth)
        .Add("SizesHeight", &StackLayout::_sizesHeight);
}

UiLengths StackLayout::LengthsOf(const SceneObject& child, UiAxis axis) const {
    if (SetsSize(axis)) return WantedLengthsOf(child, axis);
    float length = Along(UiRect::Of(child)->Size(), axis);
    return {length, length, 0};
}

UiLengths StackLayout::WantedLengths(UiAxis axis) {
    bool isAlong = _isColumn == (axis == UiAxis::Y);
    UiLengths sum{0, 0, 0};
    int count = 0;
    for (std::size_t i = 0; i < Object().ChildCount(); ++i) {
        SceneObject& child = Object().Child(i);
        if (IsIgnored(child)) continue;
        UiLengths lengths = LengthsOf(child, axis);
        if (isAlong) {
            sum.Min += std::max(0.0f, lengths.Min);
            sum.Preferred += lengths.Preferred;
            sum.Flexible += std::max(0.0f, lengths.Flexible);
            ++count;
        } else {
            sum.Min = std::max(sum.Min, lengths.Min);
            sum.Preferred = std::max(sum.Preferred, lengths.Preferred);
            sum.Flexible = std::max(sum.Flexible, lengths.Flexible);
        }
    }
    float extra = PaddingAlong(axis) + (count > 1 ? _spacing * static_cast<float>(count - 1) : 0);
    sum.Min += extra;
    sum.Preferred += extra;
    return sum;
}

void StackLayout::ArrangeChildren(UiAxis axis) {
    bool isAlong = _isColumn == (axis == UiAxis::Y);
    float room = Along(Area().Size(), axis) - PaddingAlong(axis);
    float before = axis == UiAxis::X ? _padding.X : _padding.Y;
    float align = Along(_align, axis);

    float wanted = 0, flexible = 0;
    if (isAlong) {
        UiLengths all = WantedLengths(axis);
        wanted = all.Preferred - PaddingAlong(axis);
        flexible = SetsSize(axis) ? all.Flexible : 0;
    }
    float remaining = std::max(0.0f, room - wanted);
    // The first child is on the left in a row, and at the top in a column.
    float next = flexible > 0 ? 0 : (_isColumn ? (1 - align) : align) * (room - wanted);
    for (std::size_t i = 0; i < Object().ChildCount(); ++i) {
        SceneObject& child = Object().Child(i);
        if (IsIgnored(child)) continue;
        UiLengths lengths = LengthsOf(child, axis);
        float length = lengths.Preferred;
        if (!isAlong) {
            auto* own = child.Get<LayoutElement>();
            if (SetsSize(axis))
                length = own && Along(own->Preferred(), axis) >= 0 ? std::min(length, room) : room;
            Place(*UiRect::Of(child), axis, before + align * (room - length), length);
            continue;
        }
        if (flexible > 0) length += remaining * std::max(0.0f, lengths.Flexible) / flexible;
        float start = _isColumn ? room - next - length : next;
        Place(*UiRect::Of(child), axis, before + start, length);
        next += length + _spacing;
    }
}

}  // namespace Engine
