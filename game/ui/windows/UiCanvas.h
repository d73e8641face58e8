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

// The base class of the windows that a scene's `UiManager` shows. "Windows" in ARCHITECTURE.md explains how
// to make a window.
//
// When a subclass's `Construct` runs, the window is already closed, unless its animator's "CloseOnAwake" is
// false. Subscriptions and tasks that `Construct` starts belong in `UntilDestroyed`.
class UiCanvas : public ComponentOf<UiCanvas, UiElement>, public IWindow {
public:
    static void Describe(Description<UiCanvas>& fields);
    void Construct(IAudio& audio);

    const Held<CanvasModel>& GetModel() const override { return Contract; }
    CanvasStage State() const { return Contract->State.Value(); }

    // Handles menu input. Of the open windows that take it (`IsStackable`), only the one opened last gets it.
    // By default, Escape and Cancel close the window if its `CanvasModel::Modal` says so, and
    // `HandleFocusInput` handles all other commands. An override replaces all of that.
    virtual void ProcessSystemInput(SystemInputEnum command);

    // Whether an Ok that is pressed while the window is opening takes effect once it is open. Only true for
    // windows where an accidental double press does no harm. In others, the second press might buy something,
    // or answer a question that the player hasn't read.
    bool TakesEarlyOk() const { return _takesEarlyOk; }

    // Directions move the focus to the next button in that direction. Ok presses the button in focus.
    static void HandleFocusInput(FocusSystem& focus, SystemInputEnum command);

    void OnEnabled() override;
    void OnDestroyed() override;

protected:
    IAudio& Audio() const { return *_audio; }
    // Calls the overload above with this world's `FocusSystem`. For windows without a `SelectableListView`.
    void HandleFocusInput(SystemInputEnum command);

    const Held<CanvasModel> Contract = MakeHeld<CanvasModel>();

private:
    void Bind();
    // Sets whether the window is visible and can be touched.
    void SetShown(bool isShown);

    CanvasLayer _layer = CanvasLayer::Layer1;
    CanvasModalProps _modal{.IsStackable = true};
    bool _disableDefaultSounds = false;
    std::shared_ptr<const AudioClip> _openClipOverride;
    std::shared_ptr<const AudioClip> _closeClipOverride;
    // Where keys and gamepads start: usually the button that most players want next.
    Ref<Selectable> _firstSelected;
    bool _takesEarlyOk = false;

    IAudio* _audio = nullptr;
    Canvas* _canvas = nullptr;
    CanvasGroup* _group = nullptr;
    bool _catchesPointerWhenShown = true;
};

}  // namespace Quarro
