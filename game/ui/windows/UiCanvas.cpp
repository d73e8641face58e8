/*
 * Connects a window's `CanvasModel` to its canvas, sounds and focus. `Construct` finds the
 * components, subscribes to the model and then attaches the animator. An open command shows the
 * canvas at once, whereas a close command only plays a sound, and the canvas stays visible until
 * the model reports `OnClosed`. Menu input either closes the window through the model or goes to
 * the `FocusSystem`.
 */
#include "game/ui/windows/UiCanvas.h"

#include "engine/audio/AudioClip.h"
#include "engine/data/AssetField.h"
#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/FocusSystem.h"
#include "game/audio/IAudio.h"
#include "game/input/SystemInputEnum.h"
#include "game/ui/windows/animators/CanvasAnimatorBase.h"

namespace Quarro {

REGISTER_COMPONENT(UiCanvas, Canvas, CanvasAnimatorBase);

void UiCanvas::Describe(Description<UiCanvas>& fields) {
    fields.Add("Layer", &UiCanvas::_layer)
        .Add("Modal", &UiCanvas::_modal)
        .Add("DisableDefaultSounds", &UiCanvas::_disableDefaultSounds)
        .Add("OpenClipOverride", &UiCanvas::_openClipOverride)
        .Add("CloseClipOverride", &UiCanvas::_closeClipOverride)
        .Add("FirstSelected", &UiCanvas::_firstSelected)
        .Add("TakesEarlyOk", &UiCanvas::_takesEarlyOk);
}

void UiCanvas::Construct(IAudio& audio) {
    _audio = &audio;
    _canvas = &Object().Need<Canvas>();
    _group = Object().Get<CanvasGroup>();
    // Remember the group's own setting, because `SetShown` overwrites it. A group that lets the
    // pointer through must still do so after the window is shown.
    if (_group) _catchesPointerWhenShown = _group->CatchesPointer;
    // Subscribe before the animator is attached, so that a window it closes right away gets
    // hidden.
    Bind();
    Object().Need<CanvasAnimatorBase>().Attach(*this);
}

void UiCanvas::OnEnabled() {
    Area().Fill();
    // `UiManager` files the window under this layer when it caches it, so the value must be set by
    // then.
    Contract->Layer.Set(_layer);
    Contract->Modal.Set(_modal);
}

void UiCanvas::Bind() {
    Contract->OnClosed.Subscribe([this] { SetShown(false); }).AddTo(UntilDestroyed);
    Contract->OpenCommand
        .Subscribe([this](bool skipAnimation) {
            // Opening without an animation is also silent, even if the window has its own clip.
            if (!skipAnimation && !_disableDefaultSounds)
                _audio->PlayUiOneShot(AudioUiEventEnum::OpenWindow, _openClipOverride);
            SetShown(true);
            if (_firstSelected) GetWorld().System<FocusSystem>().SetFirstSelected(*_firstSelected);
        })
        .AddTo(UntilDestroyed);
    Contract->CloseCommand
        .Subscribe([this](bool skipAnimation) {
            if (!skipAnimation && !_disableDefaultSounds)
                _audio->PlayUiOneShot(AudioUiEventEnum::CloseWindow, _closeClipOverride);
        })
        .AddTo(UntilDestroyed);
    // The manager sets `SortingLayerId` to the root canvas's order. With a root at 10 and an
    // `Order` of 105, this canvas sorts at 115.
    CombineLatest(Contract->SortingLayerId, Contract->Order)
        .Subscribe([this](int layer, int order) { _canvas->SortingOrder = layer + order; })
        .AddTo(UntilDestroyed);
}

void UiCanvas::SetShown(bool isShown) {
    _canvas->SetEnabled(isShown);
    if (_group) _group->CatchesPointer = isShown && _catchesPointerWhenShown;
}

void UiCanvas::ProcessSystemInput(SystemInputEnum command) {
    if (!IsBack(command)) return HandleFocusInput(command);
    // With any other `DefaultEscapeAction`, the press has no effect here.
    if (Contract->Modal.Value().DefaultEscapeAction == InputActionEnum::CloseWindow) Contract->Close();
}

void UiCanvas::HandleFocusInput(SystemInputEnum command) {
    HandleFocusInput(GetWorld().System<FocusSystem>(), command);
}

void UiCanvas::HandleFocusInput(FocusSystem& focus, SystemInputEnum command) {
    switch (command) {
        case SystemInputEnum::Ok:
            return focus.UseSelected();
        case SystemInputEnum::NavigationLeft:
            return focus.Step({-1, 0});
        case SystemInputEnum::NavigationRight:
            return focus.Step({1, 0});
        case SystemInputEnum::NavigationUp:
            return focus.Step({0, 1});
        case SystemInputEnum::NavigationDown:
            return focus.Step({0, -1});
        default:
            return;
    }
}

void UiCanvas::OnDestroyed() {
    // Announce this while the observers are still subscribed: `UiManager` drops the window from
    // its lists and releases its shadow in response.
    Contract->State.Set(CanvasStage::Destroyed);
    // End this window's tasks before its model completes. Otherwise, tasks that wait for a stage would throw.
    UntilDestroyed.Clear();
    Contract->Dispose();
}

}  // namespace Quarro
