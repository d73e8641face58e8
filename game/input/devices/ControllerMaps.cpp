#include "game/input/devices/ControllerMaps.h"

#include "game/input/devices/ButtonActions.h"

#include <algorithm>
#include <cctype>
#include <iterator>
#include <string_view>

namespace Quarro {

namespace {

// Parts of device names, in lower case, and the types that they indicate. If a name contains several parts,
// the one listed first decides.
constexpr std::pair<std::string_view, ControllerTypeEnum> TypesByNamePart[] = {
    // A fingerprint reader that some Android devices report as a joystick.
    {"uinput-fpc", ControllerTypeEnum::None},
    {"siri remote", ControllerTypeEnum::AppleTvRemote},
    {"apple tv", ControllerTypeEnum::AppleTvRemote},
    {"sber", ControllerTypeEnum::SberboxRemote},
    {"android tv", ControllerTypeEnum::AndroidTvRemote},
    {"remote", ControllerTypeEnum::UnknownTvRemote},
    {"ps3", ControllerTypeEnum::DualShock123},
    {"playstation(r)3", ControllerTypeEnum::DualShock123},
    {"ps4", ControllerTypeEnum::DualShock4},
    {"ps5", ControllerTypeEnum::DualShock4},
    {"dualshock", ControllerTypeEnum::DualShock4},
    {"dualsense", ControllerTypeEnum::DualShock4},
    {"360", ControllerTypeEnum::XBox360},
    {"xinput", ControllerTypeEnum::XBox360},
    {"xbox", ControllerTypeEnum::XBoxOne},
    {"steam", ControllerTypeEnum::SteamController},
    {"nintendo", ControllerTypeEnum::NintendoSwitch},
    {"switch", ControllerTypeEnum::NintendoSwitch},
    {"joy-con", ControllerTypeEnum::NintendoSwitch},
};

// `PositionOf` returns where a button is. Its second parameter only selects the kind of controller.
GamepadControlEnum PositionOf(GamepadButton button, GamepadControlEnum) {
    using enum GamepadControlEnum;
    switch (button) {
        case GamepadButton::A:
            return ActionBottomRow1;
        case GamepadButton::B:
            return ActionBottomRow2;
        case GamepadButton::X:
            return ActionTopRow1;
        case GamepadButton::Y:
            return ActionTopRow2;
        case GamepadButton::LeftShoulder:
            return LeftShoulder1;
        case GamepadButton::LeftTrigger:
            return LeftShoulder2;
        case GamepadButton::RightShoulder:
            return RightShoulder1;
        case GamepadButton::RightTrigger:
            return RightShoulder2;
        case GamepadButton::DPadLeft:
            return DPadLeft;
        case GamepadButton::DPadRight:
            return DPadRight;
        case GamepadButton::DPadUp:
            return DPadUp;
        case GamepadButton::DPadDown:
            return DPadDown;
        case GamepadButton::Back:
            return Center1;
        case GamepadButton::Start:
            return Center2;
        default:
            return None;
    }
}

TvRemoteControlEnum PositionOf(GamepadButton button, TvRemoteControlEnum) {
    using enum TvRemoteControlEnum;
    switch (button) {
        case GamepadButton::A:
            return Select;
        case GamepadButton::B:
            return Back;
        case GamepadButton::X:
            return Button1;
        case GamepadButton::Y:
            return Button2;
        case GamepadButton::DPadLeft:
            return DPadLeft;
        case GamepadButton::DPadRight:
            return DPadRight;
        case GamepadButton::DPadUp:
            return DPadUp;
        case GamepadButton::DPadDown:
            return DPadDown;
        default:
            return None;
    }
}

KeyCombo PositionOf(Key key, KeyCombo) { return {key}; }

template <class Position, class Button>
std::shared_ptr<const IControllerMap> BuildMap(ControllerTypeEnum type,
                                               std::span<const Control<Button>> controls) {
    auto map = std::make_shared<ControllerMap<Position>>(type);
    for (SystemInputEnum input : EnumValues<SystemInputEnum>()) {
        if (!IsMappableInput(input)) continue;
        auto control = std::ranges::find(controls, InputToAction(input), &Control<Button>::Action);
        // If no button does `Cancel`, use the one that does `Escape`.
        if (control == controls.end() && input == SystemInputEnum::Cancel)
            control = std::ranges::find(controls, ActionMapEnum::Escape, &Control<Button>::Action);
        if (control != controls.end()) map->Map[input] = PositionOf(control->Input, Position());
    }
    return map;
}

}  // namespace

ControllerTypeEnum ControllerTypeOf(const Gamepad& gamepad) {
    std::string name;
    std::ranges::transform(gamepad.Name, std::back_inserter(name),
                           [](unsigned char c) { return static_cast<char>(std::tolower(c)); });
    for (const auto& [part, type] : TypesByNamePart) {
        if (name.find(part) != name.npos) return type;
    }
    return ControllerTypeEnum::UnknownGamepad;
}

std::shared_ptr<const IControllerMap> ControllerMapOf(ControllerTypeEnum type) {
    if (IsKeyboard(type)) return BuildMap<KeyCombo>(type, KeyboardControls());
    if (IsTvRemote(type)) return BuildMap<TvRemoteControlEnum>(type, ControlsOf(type));
    return BuildMap<GamepadControlEnum>(type, ControlsOf(type));
}

}  // namespace Quarro
