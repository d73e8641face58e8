#include "game/input/devices/DeviceInputAdapter.h"

#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/flow/Clocks.h"
#include "game/input/InputModel.h"

#include <algorithm>
#include <cmath>

namespace Quarro {

using Action = ActionMapEnum;

void DeviceInputAdapter::Construct(World& world, Device& device, InputModel& input) {
    _devices = &world.System<InputState>();
    _input = &input;
    _hasKeyboard = device.Platform() == DevicePlatform::Standalone;
    _input->UsesTouch.Set(device.IsHandheld());
}

void DeviceInputAdapter::Initialize() {
    _directionSubscription =
        _source.Raw.Subscribe([this](Vector2 raw) { _source.Direction.Set(NormalToDirection(raw)); });
    _sourceBinding = _input->BindSource(_source);
    _tracker = std::make_unique<DeviceTracker>(*_devices, *_input, _source, _hasKeyboard);
}

void DeviceInputAdapter::EnableControlMap(bool enable, InputControlMapEnum map) {
    unsigned group = GroupOf(map);
    bool isOn = _enabledGroups & group;
    if (enable == isOn) return;
    _enabledGroups ^= group;
    _flickDetector.IgnoreUntilReleased();
    // A direction that is already held, for instance to run, mustn't step through the menu that opens.
    if (enable && map != InputControlMapEnum::InGame) {
        _navigationX.IgnoreUntilReleased();
        _navigationY.IgnoreUntilReleased();
    }
}

float DeviceInputAdapter::GetThreshold(SensitivityEnum sensitivity) {
    switch (sensitivity) {
        case SensitivityEnum::Low:
            return LowSensitiveThreshold;
        case SensitivityEnum::Medium:
            return MediumSensitiveThreshold;
        case SensitivityEnum::High:
            return HighSensitiveThreshold;
    }
    Log::Error("Unknown sensitivity level " + EnumText(sensitivity));
    return MediumSensitiveThreshold;
}

DirectionEnum DeviceInputAdapter::NormalToDirection(Vector2 raw) const {
    constexpr float MinSqrLength = 0.1f;
    DirectionEnum direction = DirectionEnum::None;
    if (raw.SqrLength() < MinSqrLength) return direction;
    if (std::abs(raw.X) > GetThreshold(_input->HorizontalSensitivity.Value()))
        direction = direction | (raw.X < 0 ? DirectionEnum::Left : DirectionEnum::Right);
    if (std::abs(raw.Y) > GetThreshold(_input->VerticalSensitivity.Value()))
        direction = direction | (raw.Y < 0 ? DirectionEnum::Down : DirectionEnum::Up);
    return direction;
}

void DeviceInputAdapter::Tick() {
    ReadDevices();
    PollInGame();
    PollSystem();
}

float DeviceInputAdapter::ActionState::Value() const {
    if (IsSideHeld[0] && IsSideHeld[1]) return static_cast<float>(LatestSign);
    if (IsSideHeld[0] || IsSideHeld[1]) return IsSideHeld[0] ? -1 : 1;
    return StickValue;
}

template <class Button, class Buttons>
void DeviceInputAdapter::ReadButtons(std::span<const Control<Button>> controls, const Buttons& buttons) {
    for (const Control<Button>& control : controls) {
        if (!(control.Groups & _enabledGroups)) continue;
        bool wentDown = buttons.WentDown(control.Input);
        // A short tap may be over by now, but still counts for this frame.
        bool isDown = wentDown || buttons.IsDown(control.Input);
        if (!isDown) continue;
        ActionState& action = StateOf(control.Action);
        action.WentDown |= wentDown;
        action.IsDown = true;
        if (control.AxisSign != 0) {
            action.IsSideHeld[control.AxisSign > 0] = true;
            if (wentDown) action.LatestSign = control.AxisSign;
        }
    }
}

void DeviceInputAdapter::ReadDevices() {
    for (ActionState& action : _actions) action = {.LatestSign = action.LatestSign};
    if (!_devices->IsTextInputActive()) ReadButtons(KeyboardControls(), _devices->Keys());
    auto mergeStick = [this](Action action, float value) {
        float& stick = StateOf(action).StickValue;
        if (std::abs(value) > std::abs(stick)) stick = value;
    };
    for (const Gamepad& gamepad : _devices->Gamepads()) {
        ControllerTypeEnum type = _tracker->TypeOf(gamepad);
        if (type == ControllerTypeEnum::None) continue;
        ReadButtons(ControlsOf(type), gamepad.Buttons);
        Vector2 stick = gamepad.LeftStick();
        if (_enabledGroups & (GroupOf(InputControlMapEnum::InGame) | GroupOf(InputControlMapEnum::Map))) {
            mergeStick(Action::MoveX, stick.X);
            mergeStick(Action::MoveY, stick.Y);
        }
        if (_enabledGroups & (GroupOf(InputControlMapEnum::Ui) | GroupOf(InputControlMapEnum::Map))) {
            mergeStick(Action::NavigationX, stick.X);
            mergeStick(Action::NavigationY, stick.Y);
        }
    }
}

void DeviceInputAdapter::ReportPresses() {
    auto report = [this](const ActionState& axis, DirectionEnum negative, DirectionEnum positive) {
        if (axis.WentDown) _source.Presses.Next({axis.LatestSign < 0 ? negative : positive});
    };
    report(StateOf(Action::MoveX), DirectionEnum::Left, DirectionEnum::Right);
    report(StateOf(Action::MoveY), DirectionEnum::Down, DirectionEnum::Up);
    // Nobody flicks a stick quite straight, so ignore the weaker axis.
    Vector2 stick{StateOf(Action::MoveX).StickValue, StateOf(Action::MoveY).StickValue};
    (std::abs(stick.X) < std::abs(stick.Y) ? stick.X : stick.Y) = 0;
    DirectionEnum flickDirection =
        _flickDetector.DetectFlick(NormalToDirection(stick), Clocks::Current().Now(TimeKind::Real));
    if (flickDirection != DirectionEnum::None) _source.Presses.Next({flickDirection});
}

void DeviceInputAdapter::PollInGame() {
    // Report presses before `Raw`. A flick is only detected when the stick returns to the middle, and Pelko
    // must learn of the flick before he sees the stick released.
    ReportPresses();
    _source.Raw.Set({StateOf(Action::MoveX).Value(), StateOf(Action::MoveY).Value()});
    const ActionState& jump = StateOf(Action::Jump);
    const ActionState& secondaryJump = StateOf(Action::SecondaryJump);
    if (jump.WentDown) {
        _source.Command.Set(MakeHeld<JumpInputCommand>(JumpInputCommand::ConditionEnum::JumpAnytime));
    } else if (secondaryJump.WentDown) {
        _source.Command.Set(MakeHeld<JumpInputCommand>(JumpInputCommand::ConditionEnum::NoJetpack));
    } else if (StateOf(Action::Action).WentDown) {
        _source.Command.Set(MakeHeld<ActionInputCommand>());
    } else if (jump.IsDown || secondaryJump.IsDown) {
        if (auto* command = As<JumpInputCommand>(_source.Command.Value())) command->KeepAlive();
    }
}

void DeviceInputAdapter::PollSystem() {
    constexpr Action SystemActions[] = {
        Action::RichAction, Action::Escape,   Action::Ok,       Action::Cancel, Action::ActionL1,
        Action::ActionL2,   Action::ActionR1, Action::ActionR2, Action::Num0,   Action::Num1,
        Action::Num2,       Action::Num3,     Action::Num4,     Action::Num5,   Action::Num6,
        Action::Num7,       Action::Num8,     Action::Num9};
    for (Action action : SystemActions) {
        if (StateOf(action).WentDown) _source.SystemInput.Next(ActionToInput(action));
    }
    PollNavAxis();
}

void DeviceInputAdapter::PollNavAxis() {
    auto value = [this](Action negative, Action positive, Action stick) {
        return StateOf(negative).IsDown ? -1.0f : StateOf(positive).IsDown ? 1.0f : StateOf(stick).StickValue;
    };
    float x = value(Action::NavigationLeft, Action::NavigationRight, Action::NavigationX);
    float y = value(Action::NavigationDown, Action::NavigationUp, Action::NavigationY);
    double now = Clocks::Current().Now(TimeKind::Real);
    if (std::abs(x) > std::abs(y) && _navigationX.TryStep(x, now)) {
        _source.SystemInput.Next(x > 0 ? SystemInputEnum::NavigationRight : SystemInputEnum::NavigationLeft);
    } else if (std::abs(x) < std::abs(y) && _navigationY.TryStep(y, now)) {
        _source.SystemInput.Next(y > 0 ? SystemInputEnum::NavigationUp : SystemInputEnum::NavigationDown);
    }
    // A released stick rarely rests at exactly 0.
    constexpr float ReleaseThreshold = 0.2f;
    if (std::abs(x) < ReleaseThreshold) _navigationX.Release();
    if (std::abs(y) < ReleaseThreshold) _navigationY.Release();
}

}  // namespace Quarro
