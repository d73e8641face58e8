#pragma once

#include "engine/flow/Operators.h"
#include "game/ui/windows/CanvasModel.h"

namespace Quarro {

// Keeps a window open while a condition holds. Checks again after every animation, since nothing can open or
// close in the middle of one. The window must outlive the subscription.
template <class S>
Subscription OpenWhile(const S& isWanted, CanvasModel& window) {
    return CombineLatest(isWanted, window.State).Subscribe([&window](bool isWanted, CanvasStage stage) {
        if (isWanted && stage == CanvasStage::Closed) window.Open();
        if (!isWanted && stage == CanvasStage::Opened) window.Close();
    });
}

}  // namespace Quarro
