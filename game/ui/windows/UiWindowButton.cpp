/*
 * Asks the scene's `UIManagerModel` for a window at each click, waits until it exists and then
 * opens it.
 */
#include "game/ui/windows/UiWindowButton.h"

#include "engine/scene/RegisterComponent.h"
#include "game/ui/windows/UIManagerModel.h"

#include <stdexcept>

namespace Quarro {

REGISTER_COMPONENT(UiWindowButton);

void UiWindowButton::Describe(Description<UiWindowButton>& fields) {
    fields.Require("WindowType", &UiWindowButton::_windowType)
        .Add("ButtonComponent", &UiWindowButton::_buttonComponent);
}

void UiWindowButton::OnCreated() {
    if (!_buttonComponent) _buttonComponent = Object().Need<Button>();
    // The wait runs in a task that ends with this button, so a window that is ready only after the
    // button is gone isn't opened.
    _buttonComponent->Clicked
        .Subscribe([this] { UntilDestroyed.Run(OpenWindow(), "opening a window by its button"); })
        .AddTo(UntilDestroyed);
}

Task<> UiWindowButton::OpenWindow() {
    Held<CanvasModel> window = co_await _manager->ResolveWindow(_windowType);
    if (!window) throw std::runtime_error("this scene has no " + _windowType);
    window->Open();
}

}  // namespace Quarro
