#pragma once

#include "game/ui/windows/UiCanvas.h"

namespace Quarro {

// Open while `DebugWindowEnabled` is on.
class DebugWindow : public ComponentOf<DebugWindow, UiCanvas> {
public:
    void OnStarted() override;
};

}  // namespace Quarro
