#pragma once

#include "engine/base/Vector4.h"
#include "engine/ui/LayoutGroup.h"

namespace Engine {

// Arranges its object's children in a row or, from the top down, in a column.
class StackLayout : public ComponentOf<StackLayout, LayoutGroup> {
public:
    static void Describe(Description<StackLayout>& fields);

    // Left, bottom, right, top.
    void SetPadding(const Vector4& padding) { Set(_padding, padding); }
    // The space between two children; below 0 they overlap.
    float Spacing() const { return _spacing; }
    void SetSpacing(float spacing) { Set(_spacing, spacing); }

    UiLengths WantedLengths(UiAxis axis) override;
    void ArrangeChildren(UiAxis axis) override;

private:
    bool SetsSize(UiAxis axis) const { return axis == UiAxis::X ? _sizesWidth : _sizesHeight; }
    UiLengths LengthsOf(const SceneObject& child, UiAxis axis) const;
    float PaddingAlong(UiAxis axis) const {
        return axis == UiAxis::X ? _padding.X + _padding.Z : _padding.Y + _padding.W;
    }

    bool _isColumn = true;
    Vector4 _padding;
    float _spacing = 0;
    // Where the children are placed in the free space, from (0, 0) lower left to (1, 1) upper right.
    Vector2 _align{0, 1};
    // Whether the layout sets the children's widths and heights. If not, they keep their own. If so, each
    // child gets its preferred length along the stack, and a share of the remaining space in proportion to
    // its `Flexible` value. Across the stack, it fills the space, unless its `LayoutElement` prefers a
    // length.
    bool _sizesWidth = false;
    bool _sizesHeight = false;
};

}  // namespace Engine
