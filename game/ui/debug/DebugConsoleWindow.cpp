/*
 * Fills a window with one button per registered action by copying a hidden template, and rebuilds
 * the buttons after the list changes. A click goes to the console's `Execute`, which clears
 * `IsShown`; the close button and the back command clear it too. The window opens and closes by
 * following that flag, so nothing here closes it directly.
 */
#include "game/ui/debug/DebugConsoleWindow.h"

#include "engine/scene/Copies.h"
#include "engine/scene/RefField.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/UiLabel.h"
#include "game/app/StreamOperators.h"
#include "game/input/SystemInputEnum.h"
#include "game/ui/buttons/AdvancedButtonWrapper.h"
#include "game/ui/debug/DebugConsole.h"
#include "game/ui/windows/OpenWhile.h"

namespace Quarro {

REGISTER_COMPONENT(DebugConsoleWindow);

void DebugConsoleWindow::Describe(Description<DebugConsoleWindow>& fields) {
    fields.Include<UiCanvas>()
        .Require("Template", &DebugConsoleWindow::_template)
        .Require("CloseButton", &DebugConsoleWindow::_closeButton);
}

void DebugConsoleWindow::Construct(DebugConsole& console) {
    _console = &console;
    _template->Object().SetActive(false);
    ShowActions();
    (ObserveAnyChange(console.Actions()) | LastOfFrame())
        .Subscribe([this] { ShowActions(); })
        .AddTo(UntilDestroyed);
    _closeButton->OnClick().Subscribe([this] { _console->IsShown.Set(false); }).AddTo(UntilDestroyed);
    OpenWhile(console.IsShown, *Contract).AddTo(UntilDestroyed);
}

void DebugConsoleWindow::ShowActions() {
    // The exchange empties `_buttons` first, so the new buttons go into an empty list. A button
    // that is already gone is skipped.
    for (const Ref<SceneObject>& oldButton : std::exchange(_buttons, {})) {
        if (oldButton) oldButton->Destroy();
    }
    SceneObject& pattern = _template->Object();
    for (const DebugConsole::Action& action : _console->Actions()) {
        SceneObject& button = Instantiate(pattern);
        button.SetActive(true);
        button.GetBelow<UiLabel>(true)->SetText(action.Name);
        // Captures the name and not the action, so a click runs whichever action has that name by
        // then, or nothing if it has been removed.
        button.Need<AdvancedButtonWrapper>()
            .OnClick()
            .Subscribe([this, name = action.Name] { _console->Execute(name); })
            .AddTo(UntilDestroyed);
        _buttons.push_back(button);
    }
}

void DebugConsoleWindow::ProcessSystemInput(SystemInputEnum command) {
    if (IsBack(command)) {
        _console->IsShown.Set(false);
    } else {
        HandleFocusInput(command);
    }
}

}  // namespace Quarro
