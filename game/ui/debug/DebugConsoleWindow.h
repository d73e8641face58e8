#pragma once

#include "game/ui/windows/UiCanvas.h"

#include <vector>

namespace Quarro {

class AdvancedButtonWrapper;
class DebugConsole;

// The list of the debug console's actions, with a button for each.
class DebugConsoleWindow : public ComponentOf<DebugConsoleWindow, UiCanvas> {
public:
    static void Describe(Description<DebugConsoleWindow>& fields);
    void Construct(DebugConsole& console);

    void ProcessSystemInput(SystemInputEnum command) override;

private:
    void ShowActions();

    // The hidden button that is copied for each action.
    Ref<AdvancedButtonWrapper> _template;
    Ref<AdvancedButtonWrapper> _closeButton;

    DebugConsole* _console = nullptr;
    std::vector<Ref<SceneObject>> _buttons;
};

}  // namespace Quarro
