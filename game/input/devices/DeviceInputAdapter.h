#pragma once

#include "engine/input/InputState.h"
#include "game/input/InputSource.h"
#include "game/input/devices/DeviceTracker.h"
#include "game/input/devices/IInputAdapter.h"
#include "game/input/devices/NavigationAxis.h"
#include "game/input/devices/StickFlick.h"

#include <array>
#include <memory>

namespace Engine {
class Device;
}

namespace Quarro {

enum class SensitivityEnum;

// Reads the keyboard, gamepads and remote controls once a frame, before the fixed steps, and passes on to the
// input model what they mean. `ControlMaps.cpp` says which button does what.
class DeviceInputAdapter final : public IInputAdapter {
public:
    // How far a stick must be pushed, for each sensitivity.
    static constexpr float HighSensitiveThreshold = 0.2f;
    static constexpr float MediumSensitiveThreshold = 0.4f;
    static constexpr float LowSensitiveThreshold = 0.5f;

    void Construct(World& world, Device& device, InputModel& input);
    void Initialize();
    void Tick();

    // At first only the controls for windows are on.
    void EnableControlMap(bool enable, InputControlMapEnum map) override;

    static float GetThreshold(SensitivityEnum sensitivity);
    DirectionEnum NormalToDirection(Vector2 raw) const;

private:
    // The state of an action in this frame, merged from all devices.
    struct ActionState {
        bool WentDown = false;
        bool IsDown = false;
        // For an axis: towards lower and higher values.
        bool IsHeld[2] = {};
        // If both are held, the later one counts.
        int LatestSign = 0;
        float Stick = 0;

        float Value() const;
    };

    ActionState& Of(ActionMapEnum action) { return _actions[static_cast<std::size_t>(action)]; }
    void ReadDevices();
    template <class Button, class Buttons>
    void Read(std::span<const Control<Button>> controls, const Buttons& buttons);
    void PollInGame();
    void ReportPresses();
    void PollSystem();
    void PollNavAxis();

    InputState* _devices = nullptr;
    InputModel* _input = nullptr;
    bool _hasKeyboard = false;
    unsigned _groups = AlwaysOn | GroupOf(InputControlMapEnum::Ui);
    std::array<ActionState, ActionMapCount> _actions;
    NavigationAxis _navigationX, _navigationY;
    StickFlick _flick;
    InputSource _source;
    std::unique_ptr<DeviceTracker> _tracker;
    Subscription _binding;
    Subscription _direction;
};

}  // namespace Quarro
