#pragma once

#include "engine/ui/UiElement.h"

namespace Engine {

// Base of components that size and place objects by rules. `UiSystem` does widths first, then heights, as a
// text's height depends on its width. For each axis, it calls `FitSelf` from the innermost object outwards,
// then `FitSelf` and `ArrangeChildren` from the outermost inwards.
class LayoutGroup : public ComponentOf<LayoutGroup, UiElement> {
public:
    virtual void FitSelf(UiAxis) {}
    virtual void ArrangeChildren(UiAxis) {}

    void OnResized() override { InvalidateLayout(); }

    // What the object wants along an axis: each length is the largest that any of its elements wants, unless
    // a `LayoutElement` sets it. If none has a preferred length, the object's current one is used.
    // `Preferred` is never below `Min`.
    static UiLengths WantedLengthsOf(const SceneObject& object, UiAxis axis);
    // Whether groups leave the object alone: it is hidden, has no rectangle, or has `IgnoresLayout` set.
    static bool IsIgnored(const SceneObject& object);

    // Sets a child's length along one axis, and where it starts, counted from the group's lower left corner.
    static void Place(UiRect& child, UiAxis axis, float start, float length);

    static float ValueAlong(Vector2 v, UiAxis axis) { return axis == UiAxis::X ? v.X : v.Y; }
};

// Tells the surrounding layout groups what size its object wants. Overrides what the object's other elements
// want.
class LayoutElement : public ComponentOf<LayoutElement, UiElement> {
public:
    static void Describe(Description<LayoutElement>& fields);

    // Whether groups leave the object where it is, and give its space to others.
    bool IgnoresLayout() const { return _ignoresLayout; }
    void SetIgnoresLayout(bool ignores) { Set(_ignoresLayout, ignores); }
    // Where a value is below 0, the object's other elements decide.
    const Vector2& Min() const { return _min; }
    const Vector2& Preferred() const { return _preferred; }
    const Vector2& Flexible() const { return _flexible; }

private:
    bool _ignoresLayout = false;
    Vector2 _min{-1, -1};
    Vector2 _preferred{-1, -1};
    Vector2 _flexible{-1, -1};
};

// Makes its object as wide or high as its content wants to be.
class SizeFitter : public ComponentOf<SizeFitter, LayoutGroup> {
public:
    static void Describe(Description<SizeFitter>& fields);

    void FitSelf(UiAxis axis) override;

private:
    bool _fitsWidth = false;
    bool _fitsHeight = true;
};

}  // namespace Engine
