#pragma once

#include "engine/flow/Subject.h"
#include "game/Namespaces.h"

namespace Quarro {

// Base of the events below. Their `Cached` functions return static objects, so listeners can keep pointers to
// them.
class IUiEvent {
public:
    virtual ~IUiEvent() = default;
};

// A control was pressed. `IsActive` is false if it can't be used at the moment.
struct ClickEvent final : IUiEvent {
    explicit ClickEvent(bool isActive) : IsActive(isActive) {}
    static const ClickEvent& Cached(bool isActive);
    const bool IsActive;
};

// The player has switched vibration on or off, and the setting has taken effect.
struct SwitchVibrationEvent final : IUiEvent {
    explicit SwitchVibrationEvent(bool isOn) : IsOn(isOn) {}
    static const SwitchVibrationEvent& Cached(bool isOn);
    const bool IsOn;
};

// A level's result is being shown: the player has won, or failed.
struct WinEvent final : IUiEvent {
    static const WinEvent& Cached();
};
struct FailEvent final : IUiEvent {
    static const FailEvent& Cached();
};

// Passes on the events that widgets and windows report. App-wide.
class UiEventsModel {
public:
    Subject<const IUiEvent*> Events;
};

}  // namespace Quarro
