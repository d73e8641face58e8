/*
 * Connects a window's model to its animator. `Attach` subscribes to the model's commands, which
 * then lead to the subclass's `PlayOpen` and `PlayClose`. Opening also activates the content and
 * requests the shadow, and the model's `OnClosed` deactivates the content again.
 */
#include "game/ui/windows/animators/CanvasAnimatorBase.h"

#include "engine/scene/RegisterComponent.h"
#include "game/ui/windows/UiCanvas.h"

namespace Quarro {

void CanvasAnimatorBase::Describe(Description<CanvasAnimatorBase>& fields) {
    fields.Add("CloseOnAwake", &CanvasAnimatorBase::_closeOnAwake)
        .Add("DisableContentOnClose", &CanvasAnimatorBase::_disableContentOnClose)
        .Add("Contents", &CanvasAnimatorBase::_contents)
        .Add("EnableShadow", &CanvasAnimatorBase::_enableShadow)
        .Add("OverrideShadowColor", &CanvasAnimatorBase::_overrideShadowColor)
        .Add("ShadowColor", &CanvasAnimatorBase::_shadowColor);
}

void CanvasAnimatorBase::Attach(UiCanvas& window) {
    _contract = window.GetModel();
    // Runs after `_contract` is set, so that overrides can use `Contract()`, and before any
    // command can start an animation.
    Initialize();
    _contract->CloseCommand.Subscribe([this](bool skipAnimation) { PlayClose(skipAnimation); })
        .AddTo(UntilDestroyed);
    _contract->OpenCommand.Subscribe([this](bool skipAnimation) { Open(skipAnimation); })
        .AddTo(UntilDestroyed);
    _contract->OnClosed
        .Subscribe([this] {
            if (SceneObject* contents = ContentsToToggle()) contents->SetActive(false);
        })
        .AddTo(UntilDestroyed);
    // Must come after the subscriptions, or this command would not reach the animator. `true`
    // skips the animation.
    if (_closeOnAwake) _contract->CloseCommand.Execute(true);
}

std::optional<Color> CanvasAnimatorBase::GetShadowColor() const {
    // A colour override has no effect while the shadow itself is disabled.
    return _enableShadow && _overrideShadowColor ? std::optional(_shadowColor) : std::nullopt;
}

void CanvasAnimatorBase::Open(bool skipAnimation) {
    // Activate the content first, so that `PlayOpen` animates objects that are already active.
    if (SceneObject* contents = ContentsToToggle()) contents->SetActive(true);
    PlayOpen(skipAnimation);
    if (!_enableShadow) return;
    UiShadowRequest request{_contract};
    request.Color = GetShadowColor().value_or(UiShadowRequest::DefaultColor);
    // The shadow goes right behind the window. So request it only now that `PlayOpen` has given the window
    // its new `Order`.
    _contract->RequestShadow.Execute(request);
}

}  // namespace Quarro
