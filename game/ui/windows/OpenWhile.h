#pragma once

#include "engine/flow/Operators.h"
#include "game/ui/windows/CanvasModel.h"

namespace Quarro {

// Opens and closes a window with a condition. Both are asked again whenever a motion has ended: nothing opens
// or closes in the midst of one. The window must live longer.
template <class S>
Subscription OpenWhile(const S& isWanted, CanvasModel& window) {
    return CombineLatest(isWanted, window.State).Subscribe([&window](bool isWanted, CanvasStage stage) {
        if (isWanted && stage == CanvasStage::Closed) window.Open();
        if (!isWanted && stage == CanvasStage::Opened) window.Close();
    });
}

}  // namespace Quarro
