#include "engine/ui/UiElement.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/UiSystem.h"

namespace Engine {

UiRect& UiElement::FindArea() const {
    _area = Object().Get<UiRect>();
    if (!_area) _area = &Object().Add<UiRect>();
    return *_area;
}

void UiElement::OnEnabled() {
    FindCanvas();
    ChangeLayout();
}

void UiElement::OnDisabled() {
    ChangeLayout();
    if (_canvas) _canvas->ChangeTree();
    _canvas = nullptr;
}

void UiElement::OnParentChanged() {
    if (!IsActive()) return;
    FindCanvas();
    ChangeLayout();
}

void UiElement::FindCanvas() {
    Canvas* canvas = Object().GetAbove<Canvas>();
    if (_canvas && _canvas != canvas) _canvas->ChangeTree();
    _canvas = canvas;
    if (_canvas) _canvas->ChangeTree();
}

void UiElement::ChangeLayout() { GetWorld().System<UiSystem>().ChangeLayout(Object()); }

}  // namespace Engine
