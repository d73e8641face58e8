#pragma once

#include "engine/ui/UiRect.h"

namespace Engine {

class Canvas;

enum class UiAxis { X, Y };

// How long something wants to be along one axis; below 0 if it doesn't care.
struct UiLengths {
    float Min = -1;
    float Preferred = -1;
    // The element's share of the remaining space, relative to those of its neighbours.
    float Flexible = -1;
};

// Base of components made for a canvas. Adds a `UiRect` to their object if it has none.
class UiElement : public ComponentOf<UiElement> {
public:
    // The rectangle of its object.
    UiRect& Area() const { return _area ? *_area : FindOrAddArea(); }
    // The innermost canvas around this element. Null if there is none, or while the element is inactive.
    Canvas* GetCanvas() const { return _canvas; }

    // The lengths that this element wants, for layout groups. If an object has several elements, the largest
    // lengths win, unless a `LayoutElement` overrides them.
    virtual UiLengths WantedLengths(UiAxis) { return {}; }
    virtual void OnResized() {}

    void OnCreated() override { FindOrAddArea(); }
    void OnEnabled() override;
    void OnDisabled() override;
    void OnParentChanged() override;
    bool TweensRunInPause() const override { return true; }

protected:
    // Makes the layout groups around this element arrange their children again before the next frame is
    // drawn.
    void InvalidateLayout();
    // Changes a field on which the layout depends.
    template <class T>
    void Set(T& field, const std::type_identity_t<T>& value) {
        field = value;
        if (IsActive()) InvalidateLayout();
    }

private:
    // Adds a `UiRect` if there is none.
    UiRect& FindOrAddArea() const;
    void UpdateCanvas();

    mutable UiRect* _area = nullptr;
    Canvas* _canvas = nullptr;
};

}  // namespace Engine
