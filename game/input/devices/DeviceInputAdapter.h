#pragma once

#include "engine/input/InputState.h"
#include "game/input/InputSource.h"
#include "game/input/devices/DeviceTracker.h"
#include "game/input/devices/IInputAdapter.h"
#include "game/input/devices/NavigationAxis.h"
#include "game/input/devices/StickFlickDetector.h"

#include <array>
#include <memory>

namespace Engine {
class Device;
}

namespace Quarro {

enum class SensitivityEnum;

// Reads the keyboard, gamepads and remote controls once a frame, before the fixed steps, and sends the
// resulting actions to the input model. `ButtonActions.cpp` says which button does what.
class DeviceInputAdapter final : public IInputAdapter {
public:
    // How far a stick must be pushed along an axis for each sensitivity, from 0 to 1. Whatever the
    // sensitivity, the stick must also be at least about 0.3 away from the middle.
    static constexpr float HighSensitiveThreshold = 0.2f;
    static constexpr float MediumSensitiveThreshold = 0.4f;
    static constexpr float LowSensitiveThreshold = 0.5f;

    void Construct(World& world, Device& device, InputModel& input);
    void Initialize();
    void Tick();

    // Switches a group of controls on or off. At first, only `Ui` and `AlwaysOnGroup` are on.
    void EnableControlMap(bool enable, InputControlMapEnum map) override;

    static float GetThreshold(SensitivityEnum sensitivity);
    DirectionEnum NormalToDirection(Vector2 raw) const;

private:
    // The state of an action in this frame, merged from all devices.
    struct ActionState {
        bool WentDown = false;
        bool IsDown = false;
        // For an axis: whether a button pushes it towards -1, and towards 1.
        bool IsSideHeld[2] = {};
        // The direction pressed last, -1 or 1. It wins while both are held.
        int LatestSign = 0;
        float StickValue = 0;

        float Value() const;
    };

    ActionState& StateOf(ActionMapEnum action) { return _actions[static_cast<std::size_t>(action)]; }
    void ReadDevices();
    template <class Button, class Buttons>
    void ReadButtons(std::span<const Control<Button>> controls, const Buttons& buttons);
    void PollInGame();
    void ReportPresses();
    void PollSystem();
    void PollNavAxis();

    InputState* _devices = nullptr;
    InputModel* _input = nullptr;
    bool _hasKeyboard = false;
    unsigned _enabledGroups = AlwaysOnGroup | GroupOf(InputControlMapEnum::Ui);
    std::array<ActionState, ActionArraySize> _actions;
    NavigationAxis _navigationX, _navigationY;
    StickFlickDetector _flickDetector;
    InputSource _source;
    std::unique_ptr<DeviceTracker> _tracker;
    Subscription _sourceBinding;
    Subscription _directionSubscription;
};

}  // namespace Quarro
