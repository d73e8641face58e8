#pragma once

#include "game/input/touch/ScreenTouch.h"

#include <functional>

namespace Quarro {

// Accepts the events of one finger at a time. A finger is chosen if `condition` holds when its touch or drag
// begins, and stays chosen until that touch or drag ends.
template <class Event, auto BeginPhase, auto EndPhase>
class FingerFilter {
public:
    explicit FingerFilter(std::function<bool(const Event&)> condition) : _condition(std::move(condition)) {}

    // Returns whether to accept the event.
    bool Filter(const Event& event) {
        if (_finger == TouchFingerEnum::None && event.Phase == BeginPhase && _condition(event))
            _finger = event.Finger;
        if (_finger == TouchFingerEnum::None || event.Finger != _finger) return false;
        if (event.Phase == EndPhase) _finger = TouchFingerEnum::None;
        return true;
    }

private:
    std::function<bool(const Event&)> _condition;
    TouchFingerEnum _finger = TouchFingerEnum::None;
};
using BindDragFingerFilter = FingerFilter<DragEvent, DragPhaseEnum::Start, DragPhaseEnum::End>;
using BindTouchFingerFilter =
    FingerFilter<ScreenTouch, TouchPhaseEnum::PointerDown, TouchPhaseEnum::PointerUp>;

}  // namespace Quarro
