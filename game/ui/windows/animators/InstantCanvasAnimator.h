#pragma once

#include "game/ui/windows/animators/CanvasAnimatorBase.h"

namespace Quarro {

// Opens and closes the window without any animation.
class InstantCanvasAnimator : public ComponentOf<InstantCanvasAnimator, CanvasAnimatorBase> {
protected:
    void PlayOpen(bool skipAnimation) override;
    void PlayClose(bool skipAnimation) override;
};

}  // namespace Quarro
