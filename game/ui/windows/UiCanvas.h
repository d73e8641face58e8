#pragma once

#include "engine/ui/Selectable.h"
#include "game/ui/windows/IWindow.h"

#include <memory>

namespace Engine {
class AudioClip;
class CanvasGroup;
class FocusSystem;
}  // namespace Engine

namespace Quarro {

class IAudio;
enum class SystemInputEnum : int;

// Base of every window. Its template builds on "ui/windows/Base"; how to make one stands in ARCHITECTURE.md.
//
// A window's own `Construct` runs when it is closed already, unless its animator leaves it open. What it
// starts belongs into `UntilDestroyed`.
class UiCanvas : public ComponentOf<UiCanvas, UiElement>, public IWindow {
public:
    static void Describe(Description<UiCanvas>& fields);
    void Construct(IAudio& audio);

    const Held<CanvasModel>& GetModel() const override { return Contract; }
    CanvasStage State() const { return Contract->State.Value(); }

    // A button for menus, pressed while this is the topmost window and open. This one goes back on Escape and
    // Cancel, if `Modal` says so, and lets the others move the focus: see `Navigate`. Who overrides it does
    // it all himself.
    virtual void ProcessSystemInput(SystemInputEnum command);

    // Whether Ok counts that was pressed while it still opened. Not where the second of two quick presses
    // would buy something, or answer a question that nobody has read.
    bool TakesEarlyOk() const { return _takesEarlyOk; }

    // Directions go to the next button on the way, Ok uses it.
    static void MoveFocus(FocusSystem& focus, SystemInputEnum command);

    void OnEnabled() override;
    void OnDestroyed() override;

protected:
    IAudio& Audio() const { return *_audio; }
    // `MoveFocus`, for windows without a list.
    void Navigate(SystemInputEnum command);

    const Held<CanvasModel> Contract = MakeHeld<CanvasModel>();

private:
    void Bind();
    // Whether it is seen and can be touched.
    void Show(bool isShown);

    CanvasLayer _layer = CanvasLayer::Layer1;
    CanvasModalProps _modal{.IsStackable = true};
    bool _disableDefaultSounds = false;
    std::shared_ptr<const AudioClip> _openClipOverride;
    std::shared_ptr<const AudioClip> _closeClipOverride;
    // What keys and gamepads begin with: what most players want next.
    Ref<Selectable> _firstSelected;
    bool _takesEarlyOk = false;

    IAudio* _audio = nullptr;
    Canvas* _canvas = nullptr;
    CanvasGroup* _group = nullptr;
    bool _initialCatchesPointer = true;
};

}  // namespace Quarro
