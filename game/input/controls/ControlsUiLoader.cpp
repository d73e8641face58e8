/*
 * Creates the window with the on-screen controls that match the control type and reports when that
 * has ended. Construct must run before Initialize, which starts Load.
 */
#include "game/input/controls/ControlsUiLoader.h"

#include "engine/base/Log.h"
#include "game/input/InputModel.h"
#include "game/input/controls/GestureControlsWindow.h"
#include "game/input/controls/ScreenButtonsControlsWindow.h"
#include "game/ui/windows/UIManagerModel.h"

namespace Quarro {

void ControlsUiLoader::Construct(UIManagerModel& uiManager, InputModel& input) {
    _uiManager = &uiManager;
    _input = &input;
}

void ControlsUiLoader::Initialize() { _disposables.Run(Load(), "loading the controls on the screen"); }

Task<> ControlsUiLoader::Load() {
    ControlTypeEnum type = _input->ControlType.Value();
    try {
        if (type == ControlTypeEnum::Gestures) co_await _uiManager->ResolveWindow<GestureControlsWindow>();
        if (type == ControlTypeEnum::Buttons)
            co_await _uiManager->ResolveWindow<ScreenButtonsControlsWindow>();
    } catch (...) {
        Log::Exception("creating the controls on the screen", std::current_exception());
    }
    // Set after the try block, so anything that waits for it goes on after a failure too, and
    // without delay for a type that has no window.
    _isLoaded.Set(true);
}

}  // namespace Quarro
