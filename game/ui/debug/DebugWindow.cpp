/*
 * Opens and closes the window to follow `DebugWindowEnabled`, from the window's start until it is
 * destroyed.
 */
#include "game/ui/debug/DebugWindow.h"

#include "engine/scene/RegisterComponent.h"
#include "game/app/DebugConsoleVariables.h"

namespace Quarro {

REGISTER_COMPONENT(DebugWindow);

void DebugWindow::OnStarted() {
    DebugConsoleVariables::DebugWindowEnabled
        .Subscribe([this](bool isEnabled) { isEnabled ? Contract->Open() : Contract->Close(); })
        .AddTo(UntilDestroyed);
}

}  // namespace Quarro
