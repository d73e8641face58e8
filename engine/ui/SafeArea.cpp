#include "engine/ui/SafeArea.h"

#include "engine/graphics/Window.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/Canvas.h"

namespace Engine {

REGISTER_COMPONENT(SafeArea);

void SafeArea::OnEnabled() {
    UiElement::OnEnabled();
    Fit();
    if (Window* window = Window::Current()) {
        UntilDisabled.Add(window->LayoutChanged.Subscribe([this] { Fit(); }));
    }
}

void SafeArea::OnParentChanged() {
    UiElement::OnParentChanged();
    if (IsActive()) Fit();
}

void SafeArea::Fit() {
    if (!OnCanvas()) return;
    OnCanvas()->FitScreen();
    const CameraView& view = OnCanvas()->View();
    Rect safe = OnCanvas()->SafeArea();
    Area().SetSizeDelta({});
    Area().SetAnchoredPosition({});
    Area().SetAnchors(view.WorldToViewport(safe.Min()), view.WorldToViewport(safe.Max()));
}

}  // namespace Engine
