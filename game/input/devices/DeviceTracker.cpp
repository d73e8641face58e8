#include "game/input/devices/DeviceTracker.h"

#include "engine/flow/Operators.h"
#include "game/input/InputModel.h"
#include "game/input/InputSource.h"
#include "game/input/devices/ControllerMaps.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace Quarro {

DeviceTracker::DeviceTracker(InputState& devices, InputModel& input, const InputSource& source,
                             bool hasKeyboard)
    : _devices(devices), _input(input), _hasKeyboard(hasKeyboard) {
    _devices.GamepadsChanged.Subscribe([this] { UpdateControllers(); }).AddTo(_disposables);
    _devices.EventReceived.Subscribe([this](const InputEvent* event) { TrackUse(*event); })
        .AddTo(_disposables);
    auto toUnit = Select([](const auto&) { return Unit{}; });
    (Merge(source.SystemInput | toUnit, source.Command | toUnit, source.Raw | toUnit) |
     Debounce(IdleFramesBeforeSwitch, TimeKind::Frames))
        .Subscribe([this] { MoveToFront(_lastUsedId); })
        .AddTo(_disposables);
    UpdateControllers();
    Publish();
}

void DeviceTracker::TrackUse(const InputEvent& event) {
    // While the on-screen controls are shown, the mouse counts as a finger. At other times, clicks don't
    // affect `UsesTouch`.
    bool isMouseTouch = event.Kind == InputKind::MouseButton && _input.IsControlsVisibleProperty.Value();
    if (event.Kind == InputKind::PressFinger || isMouseTouch) _input.UsesTouch.Set(true);
    bool isKeyPress = event.Kind == InputKind::Key && event.Value > 0;
    // Sticks jitter even at rest.
    constexpr float MinPush = 0.5f;
    bool isGamepadInput = (event.Kind == InputKind::GamepadButton || event.Kind == InputKind::GamepadAxis) &&
                          std::abs(event.Value) >= MinPush;
    if (!isKeyPress && !isGamepadInput) return;
    _lastUsedId = isKeyPress ? Keyboard : static_cast<int>(event.DeviceId);
    _input.UsesTouch.Set(false);
}

ControllerTypeEnum DeviceTracker::TypeOf(const Gamepad& gamepad) const {
    auto controller = std::ranges::find(_controllers, gamepad.Id, &Controller::Id);
    return controller == _controllers.end() ? ControllerTypeEnum::None : controller->Type;
}

void DeviceTracker::UpdateControllers() {
    std::size_t removedCount =
        std::erase_if(_controllers, [this](const Controller& c) { return !_devices.FindGamepad(c.Id); });
    bool hasNew = false;
    for (const Gamepad& gamepad : _devices.Gamepads()) {
        if (std::ranges::count(_controllers, gamepad.Id, &Controller::Id)) continue;
        ControllerTypeEnum type = ControllerTypeOf(gamepad);
        if (type == ControllerTypeEnum::None) continue;
        _controllers.insert(_controllers.begin(), {gamepad.Id, type});
        _lastUsedId = gamepad.Id;
        _isKeyboardFirst = false;
        hasNew = true;
    }
    if (removedCount > 0 || hasNew) Publish();
}

void DeviceTracker::MoveToFront(int id) {
    bool wasKeyboardFirst = std::exchange(_isKeyboardFirst, id == Keyboard && _hasKeyboard);
    auto controller = std::ranges::find(_controllers, id, &Controller::Id);
    bool isBehindOthers = controller != _controllers.end() && controller != _controllers.begin();
    if (isBehindOthers) std::rotate(_controllers.begin(), controller, controller + 1);
    if (isBehindOthers || wasKeyboardFirst != _isKeyboardFirst) Publish();
}

void DeviceTracker::Publish() {
    InputDevicesMapData map;
    if (_hasKeyboard && (_isKeyboardFirst || _controllers.empty())) {
        map.HasKeyboard = true;
        map.OrderedControllers.push_back(ControllerMapOf(ControllerTypeEnum::PcKeyboard));
    }
    for (const Controller& controller : _controllers) {
        map.HasGamepad |= IsGamepad(controller.Type);
        map.HasTvRemote |= IsTvRemote(controller.Type);
        map.OrderedControllers.push_back(ControllerMapOf(controller.Type));
    }
    _input.DevicesMap.Set(std::move(map));
}

}  // namespace Quarro
