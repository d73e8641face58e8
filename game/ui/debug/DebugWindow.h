#pragma once

#include "game/ui/windows/UiCanvas.h"

namespace Quarro {

// Shows the frame rate and the touches. Open while `DebugWindowEnabled` is true.
class DebugWindow : public ComponentOf<DebugWindow, UiCanvas> {
public:
    void OnStarted() override;
};

}  // namespace Quarro
