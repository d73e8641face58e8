/*
 * Sets both stages in a row, whether or not skipping is requested, so the intermediate stage is
 * still set before the final one.
 */
#include "game/ui/windows/animators/InstantCanvasAnimator.h"

#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(InstantCanvasAnimator);

void InstantCanvasAnimator::PlayOpen(bool) {
    Contract().State.Set(CanvasStage::Opening);
    Contract().State.Set(CanvasStage::Opened);
}

void InstantCanvasAnimator::PlayClose(bool) {
    Contract().State.Set(CanvasStage::Closing);
    Contract().State.Set(CanvasStage::Closed);
}

}  // namespace Quarro
