/*
 * Swaps a window's content while a shutter hides the screen. `PlayOpen` and `PlayClose` first
 * announce `Opening` or `Closing`. They then either switch the content at once or start a
 * coroutine that covers the screen, switches the content, waits, uncovers the screen and only then
 * sets the final stage.
 */
#include "game/ui/shutters/ShutterCanvasAnimator.h"

#include "engine/flow/Clocks.h"
#include "engine/scene/RegisterComponent.h"
#include "game/ui/shutters/ShutterModel.h"

namespace Quarro {

REGISTER_COMPONENT(ShutterCanvasAnimator);

void ShutterCanvasAnimator::Describe(Description<ShutterCanvasAnimator>& fields) {
    fields.Include<CanvasAnimatorBase>()
        .Require("WindowContent", &ShutterCanvasAnimator::_windowContent)
        .Add("Delay", &ShutterCanvasAnimator::_delay);
}

void ShutterCanvasAnimator::PlayOpen(bool skipAnimation) {
    // The base class has just activated the content. Hide it until the shutter covers the screen.
    if (SceneObject* contents = ContentsToToggle()) contents->SetActive(false);
    Contract().State.Set(CanvasStage::Opening);
    if (skipAnimation) return SetOpen(true);
    _transition = SetOpenBehindShutter(true);
}

void ShutterCanvasAnimator::PlayClose(bool skipAnimation) {
    Contract().State.Set(CanvasStage::Closing);
    if (skipAnimation) return SetOpen(false);
    _transition = SetOpenBehindShutter(false);
}

void ShutterCanvasAnimator::SetOpen(bool isOpen) {
    _windowContent->SetActive(isOpen);
    Contract().State.Set(isOpen ? CanvasStage::Opened : CanvasStage::Closed);
}

Task<> ShutterCanvasAnimator::SetOpenBehindShutter(bool isOpen) {
    // Waits until `Construct` has delivered the model, so a transition may be started before that.
    ShutterModel* shutters = co_await _shutterPromise;
    ShutterModel::Token shutter = co_await shutters->ShowShutterAsync(ShutterTypeEnum::Internal);
    _windowContent->SetActive(isOpen);
    co_await Delay(_delay, TimeKind::Real);
    co_await shutter.HideAsync();
    // Set last, so the window counts as opening or closing for as long as the shutter is in use.
    Contract().State.Set(isOpen ? CanvasStage::Opened : CanvasStage::Closed);
}

}  // namespace Quarro
