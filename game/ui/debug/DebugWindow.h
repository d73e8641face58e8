#pragma once

#include "game/ui/windows/UiCanvas.h"

namespace Quarro {

// Shows developers the frame rate and the touches. Only opens by itself if `DebugWindowEnabled` is changed to
// true in the code.
class DebugWindow : public ComponentOf<DebugWindow, UiCanvas> {
public:
    void OnStarted() override;
};

}  // namespace Quarro
