#pragma once

#include "engine/base/Rect.h"
#include "engine/base/Vector4.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/SceneObject.h"

#include <optional>

namespace Engine {

// Gives an object on a canvas a size, and a position in the rectangle of its parent.
//
// The anchors are two points in the parent's rectangle, from (0, 0) lower left to (1, 1) upper right. If they
// are the same, `SizeDelta` is the size and `AnchoredPosition` the offset from the anchor to the pivot. If
// they differ, the object stretches with its parent: `SizeDelta` is how much larger it is than the area
// between the anchors, and `AnchoredPosition` shifts it.
//
// In templates, "Fill": [left, bottom, right, top] makes a rectangle that fills its parent minus these
// margins.
//
// Lengths are in canvas units: pixels of a 1280 by 720 screen. Moving the `SceneObject` itself, as tweens do,
// also changes `AnchoredPosition`.
class UiRect : public ComponentOf<UiRect> {
public:
    static void Describe(Description<UiRect>& fields);
    // The rectangle of this object; null if it has none.
    static UiRect* Of(const SceneObject& object) { return object.Get<UiRect>(); }

    Vector2 AnchorMin() const { return _anchorMin; }
    Vector2 AnchorMax() const { return _anchorMax; }
    Vector2 Pivot() const { return _pivot; }
    Vector2 SizeDelta() const { return _sizeDelta; }
    Vector2 AnchoredPosition() const;
    void SetAnchors(Vector2 min, Vector2 max);
    void SetPivot(Vector2 pivot);
    void SetSizeDelta(Vector2 delta);
    void SetAnchoredPosition(Vector2 position);
    // Makes the object fill its parent, minus these margins, and resets the object's scale and depth.
    void Fill(float left = 0, float bottom = 0, float right = 0, float top = 0);

    // The current size. Setting it keeps the anchors and changes `SizeDelta`.
    Vector2 Size() const { return _size; }
    void SetSize(Vector2 size);
    // In the object's own coordinates: the pivot is at (0, 0).
    Rect LocalBounds() const { return {-_pivot.X * _size.X, -_pivot.Y * _size.Y, _size.X, _size.Y}; }
    // The rectangle's centre, in canvas coordinates.
    Vector2 Center() const { return Object().LocalToWorld().TransformPoint(LocalBounds().Center()); }
    // Whether a point is inside. Takes rotation into account.
    bool Contains(Vector2 canvasPoint) const {
        return LocalBounds().Contains(Object().LocalToWorld().Inverse().TransformPoint(canvasPoint));
    }
    // The bounding rectangle in the coordinates of another object, or of the canvas.
    Rect BoundsIn(const SceneObject& other) const;
    Rect BoundsOnCanvas() const { return TransformedBounds(Object().LocalToWorld()); }

    void OnCreated() override { Apply(); }
    void OnEnabled() override;
    void OnDisabled() override { InvalidateParentLayouts(); }
    void OnParentChanged() override;
    void OnFieldsChanged() override;
    void OnCopying() override;
    bool TweensRunInPause() const override { return true; }

private:
    Rect ParentRect() const;
    // The point in the parent's rectangle that `AnchoredPosition` is measured from.
    Vector2 AnchorPoint() const;
    // Works out its size and position again, and then those of its children.
    void Apply();
    // Has the parent's layout group arrange its children again and, if the parent has changed, the previous
    // parent's group as well.
    void InvalidateParentLayouts();
    Rect TransformedBounds(const Matrix& transform) const;

    // The margins that "Fill" gives in a template, until they are applied.
    std::optional<Vector4> _fill;
    Vector2 _anchorMin{0.5f, 0.5f};
    Vector2 _anchorMax{0.5f, 0.5f};
    Vector2 _pivot{0.5f, 0.5f};
    Vector2 _sizeDelta{100, 100};
    Vector2 _anchoredPosition;
    Vector2 _size;
    // Where `Apply` last put the object.
    Vector2 _appliedLocalPosition;
    // The `AnchoredPosition` that `Apply` last used.
    Vector2 _appliedAnchoredPosition;
    // The rectangle in which the children were last placed.
    Rect _inner;
    bool _isPositionApplied = false;
    Ref<SceneObject> _lastParent;
};

}  // namespace Engine
