#pragma once

#include "engine/flow/Operators.h"
#include "game/ui/windows/CanvasModel.h"

namespace Quarro {

// Keeps a window open while a condition holds, and closed otherwise. Checks again after every animation,
// since a window can't open or close in the middle of one. `window` must outlive the subscription.
template <class S>
Subscription OpenWhile(const S& isWanted, CanvasModel& window) {
    return CombineLatest(isWanted, window.State).Subscribe([&window](bool isWanted, CanvasStage stage) {
        if (isWanted && stage == CanvasStage::Closed) window.Open();
        if (!isWanted && stage == CanvasStage::Opened) window.Close();
    });
}

}  // namespace Quarro
