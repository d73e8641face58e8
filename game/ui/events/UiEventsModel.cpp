/*
 * Supplies the shared event objects. They are created on the first call of their `Cached` function
 * and live until the program exits, so a pointer to one stays valid.
 */
#include "game/ui/events/UiEventsModel.h"

namespace Quarro {

const ClickEvent& ClickEvent::Cached(bool isActive) {
    static const ClickEvent active(true), inactive(false);
    return isActive ? active : inactive;
}

const SwitchVibrationEvent& SwitchVibrationEvent::Cached(bool isOn) {
    static const SwitchVibrationEvent on(true), off(false);
    return isOn ? on : off;
}

const WinEvent& WinEvent::Cached() {
    static const WinEvent cached;
    return cached;
}

const FailEvent& FailEvent::Cached() {
    static const FailEvent cached;
    return cached;
}

}  // namespace Quarro
