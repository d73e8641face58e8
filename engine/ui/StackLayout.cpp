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
    float length = ValueAlong(UiRect::Of(child)->Size(), axis);
    return {length, length, 0};
}

UiLengths StackLayout::WantedLengths(UiAxis axis) {
    bool isStackAxis = _isColumn == (axis == UiAxis::Y);
    UiLengths total{0, 0, 0};
    int count = 0;
    for (std::size_t i = 0; i < Object().ChildCount(); ++i) {
        SceneObject& child = Object().Child(i);
        if (IsIgnored(child)) continue;
        UiLengths lengths = LengthsOf(child, axis);
        if (isStackAxis) {
            total.Min += std::max(0.0f, lengths.Min);
            total.Preferred += lengths.Preferred;
            total.Flexible += std::max(0.0f, lengths.Flexible);
            ++count;
        } else {
            total.Min = std::max(total.Min, lengths.Min);
            total.Preferred = std::max(total.Preferred, lengths.Preferred);
            total.Flexible = std::max(total.Flexible, lengths.Flexible);
        }
    }
    float extra = PaddingAlong(axis) + (count > 1 ? _spacing * static_cast<float>(count - 1) : 0);
    total.Min += extra;
    total.Preferred += extra;
    return total;
}

void StackLayout::ArrangeChildren(UiAxis axis) {
    bool isStackAxis = _isColumn == (axis == UiAxis::Y);
    float availableLength = ValueAlong(Area().Size(), axis) - PaddingAlong(axis);
    float startPadding = axis == UiAxis::X ? _padding.X : _padding.Y;
    float align = ValueAlong(_align, axis);

    float wantedLength = 0, totalFlexible = 0;
    if (isStackAxis) {
        UiLengths total = WantedLengths(axis);
        wantedLength = total.Preferred - PaddingAlong(axis);
        totalFlexible = SetsSize(axis) ? total.Flexible : 0;
    }
    float remaining = std::max(0.0f, availableLength - wantedLength);
    // The first child is on the left in a row, and at the top in a column.
    float offset =
        totalFlexible > 0 ? 0 : (_isColumn ? (1 - align) : align) * (availableLength - wantedLength);
    for (std::size_t i = 0; i < Object().ChildCount(); ++i) {
        SceneObject& child = Object().Child(i);
        if (IsIgnored(child)) continue;
        UiLengths lengths = LengthsOf(child, axis);
        float length = lengths.Preferred;
        if (!isStackAxis) {
            auto* layoutElement = child.Get<LayoutElement>();
            if (SetsSize(axis))
                length = layoutElement && ValueAlong(layoutElement->Preferred(), axis) >= 0
                             ? std::min(length, availableLength)
                             : availableLength;
            Place(*UiRect::Of(child), axis, startPadding + align * (availableLength - length), length);
            continue;
        }
        if (totalFlexible > 0) length += remaining * std::max(0.0f, lengths.Flexible) / totalFlexible;
        float start = _isColumn ? availableLength - offset - length : offset;
        Place(*UiRect::Of(child), axis, startPadding + start, length);
        offset += length + _spacing;
    }
}

}  // namespace Engine
