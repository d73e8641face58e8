#pragma once

#include "game/ui/windows/UiCanvas.h"

namespace Quarro {

// Open for as long as the switch for it is on.
class DebugWindow : public ComponentOf<DebugWindow, UiCanvas> {
public:
    void OnStarted() override;
};

}  // namespace Quarro
