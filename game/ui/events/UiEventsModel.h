#pragma once

#include "engine/flow/Subject.h"
#include "game/Namespaces.h"

namespace Quarro {

// Something that happened on the screen. There is one object for each, and it never changes.
class IUiEvent {
public:
    virtual ~IUiEvent() = default;
};

// A control was pressed, or one that can't be used now.
struct ClickEvent final : IUiEvent {
    explicit ClickEvent(bool isActive) : IsActive(isActive) {}
    static const ClickEvent& Cached(bool isActive);
    const bool IsActive;
};

// The player has switched vibration on or off, and it counts already.
struct SwitchVibrationEvent final : IUiEvent {
    explicit SwitchVibrationEvent(bool isOn) : IsOn(isOn) {}
    static const SwitchVibrationEvent& Cached(bool isOn);
    const bool IsOn;
};

// The result of a level is shown.
struct WinEvent final : IUiEvent {
    static const WinEvent& Cached();
};
struct FailEvent final : IUiEvent {
    static const FailEvent& Cached();
};

// What happens on the screen, told by widgets and windows to whoever wants to add to it. App-wide.
class UiEventsModel {
public:
    Subject<const IUiEvent*> Events;
};

}  // namespace Quarro
