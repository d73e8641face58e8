#pragma once

#include "game/ui/windows/UiCanvas.h"

namespace Quarro {

// Shows developers the frame rate and the touches. To use it, set `DebugWindowEnabled` to true in the code,
// and add the window to a scene's `PreloadWindows`.
class DebugWindow : public ComponentOf<DebugWindow, UiCanvas> {
public:
    void OnStarted() override;
};

}  // namespace Quarro
