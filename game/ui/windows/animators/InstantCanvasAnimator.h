#pragma once

#include "game/ui/windows/animators/CanvasAnimatorBase.h"

namespace Quarro {

// The window is there, and then it is not.
class InstantCanvasAnimator : public ComponentOf<InstantCanvasAnimator, CanvasAnimatorBase> {
protected:
    void PlayOpen(bool skipAnimation) override;
    void PlayClose(bool skipAnimation) override;
};

}  // namespace Quarro
