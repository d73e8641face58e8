/*
 * Ties an element to its object's `UiRect` and its innermost canvas, and reports when either the
 * layout or the canvas tree is out of date. Enabling looks up the canvas, and disabling forgets
 * it.
 */
#include "engine/ui/UiElement.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/UiSystem.h"

namespace Engine {

UiRect& UiElement::FindOrAddArea() const {
    _area = Object().Get<UiRect>();
    if (!_area) _area = &Object().Add<UiRect>();
    return *_area;
}

void UiElement::OnEnabled() {
    UpdateCanvas();
    InvalidateLayout();
}

void UiElement::OnDisabled() {
    InvalidateLayout();
    if (_canvas) _canvas->InvalidateTree();
    _canvas = nullptr;
}

void UiElement::OnParentChanged() {
    // An inactive element has no canvas to update; `OnEnabled` will look it up.
    if (!IsActive()) return;
    UpdateCanvas();
    InvalidateLayout();
}

void UiElement::UpdateCanvas() {
    Canvas* canvas = Object().GetAbove<Canvas>();
    // An element that changes canvases affects both, the one it leaves and the one it joins.
    if (_canvas && _canvas != canvas) _canvas->InvalidateTree();
    _canvas = canvas;
    if (_canvas) _canvas->InvalidateTree();
}

void UiElement::InvalidateLayout() { GetWorld().System<UiSystem>().InvalidateLayout(Object()); }

}  // namespace Engine
