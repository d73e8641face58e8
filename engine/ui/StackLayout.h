#pragma once

#include "engine/base/Vector4.h"
#include "engine/ui/LayoutGroup.h"

namespace Engine {

// Puts its object's children in a row or, from the top down, in a column.
class StackLayout : public ComponentOf<StackLayout, LayoutGroup> {
public:
    static void Describe(Description<StackLayout>& fields);

    bool IsColumn = true;
    // Left, bottom, right, top.
    Vector4 Padding;
    // Between two children; below 0 they overlap.
    float Spacing = 0;
    // Where the children lie in the room that they leave, from (0, 0) lower left to (1, 1) upper right.
    Vector2 Align{0, 1};
    // Whether it sets the children's lengths; otherwise they keep theirs. In its own direction they get what
    // they want, and share what is left over by their wishes. Across it they fill the room, unless their
    // `LayoutElement` prefers a length.
    bool SizesWidth = false;
    bool SizesHeight = false;

    // For values that change in play.
    void SetSpacing(float spacing);
    void SetPadding(const Vector4& padding);

    UiLengths WantedLengths(UiAxis axis) override;
    void ArrangeChildren(UiAxis axis) override;

private:
    bool Sizes(UiAxis axis) const { return axis == UiAxis::X ? SizesWidth : SizesHeight; }
    UiLengths LengthsOf(const SceneObject& child, UiAxis axis) const;
    float PaddingAlong(UiAxis axis) const {
        return axis == UiAxis::X ? Padding.X + Padding.Z : Padding.Y + Padding.W;
    }
};

}  // namespace Engine
