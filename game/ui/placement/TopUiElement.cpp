/*
 * Copies a window's draw order and visibility to another canvas for as long as this element
 * exists.
 */
#include "game/ui/placement/TopUiElement.h"

#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "game/ui/windows/UiCanvas.h"

namespace Quarro {

REGISTER_COMPONENT(TopUiElement);

void TopUiElement::Describe(Description<TopUiElement>& fields) {
    fields.Add("Window", &TopUiElement::_window).Add("SelfCanvas", &TopUiElement::_selfCanvas);
}

void TopUiElement::OnStarted() {
    if (!_window) _window = Object().GetAbove<UiCanvas>();
    if (!_selfCanvas) _selfCanvas = Object().Get<Canvas>();
    if (!_window || !_selfCanvas) return;
    const CanvasModel& window = *_window->GetModel();
    // Recomputed when either value changes. Layer 100 and order 3 give 104, one more than their
    // sum.
    CombineLatest(window.SortingLayerId, window.Order)
        .Subscribe([this](int layer, int order) { _selfCanvas->SortingOrder = layer + order + 1; })
        .AddTo(UntilDestroyed);
    window.State
        .Subscribe([this](CanvasStage stage) {
            // Only these two stages hide the canvas, so it stays visible in any other stage the
            // window passes through.
            _selfCanvas->SetEnabled(stage != CanvasStage::Closed && stage != CanvasStage::Destroyed);
        })
        .AddTo(UntilDestroyed);
}

}  // namespace Quarro
