#include "game/input/devices/ControlMaps.h"

namespace Quarro {

using Does = ActionMapEnum;
using Pad = GamepadButton;

constexpr unsigned InPlay = GroupOf(InputControlMapEnum::InGame);
// For controls that steer Pelko in a level and the camera on a map.
constexpr unsigned Steering = InPlay | GroupOf(InputControlMapEnum::Map);
constexpr unsigned InMenus = GroupOf(InputControlMapEnum::Ui) | GroupOf(InputControlMapEnum::Map);
constexpr unsigned Always = AlwaysOn;

constexpr Control<Key> KeyControls[] = {
    {Key::Left, Steering, Does::MoveX, -1},
    {Key::Right, Steering, Does::MoveX, 1},
    {Key::Down, Steering, Does::MoveY, -1},
    {Key::Up, Steering, Does::MoveY, 1},
    {Key::A, Steering, Does::MoveX, -1},
    {Key::D, Steering, Does::MoveX, 1},
    {Key::S, Steering, Does::MoveY, -1},
    {Key::W, Steering, Does::MoveY, 1},
    // Up and W also steer a jetpack, so they don't jump while one is active.
    {Key::Up, InPlay, Does::SecondaryJump},
    {Key::W, InPlay, Does::SecondaryJump},
    {Key::Space, InPlay, Does::Jump},
    {Key::E, InPlay, Does::Action},
    {Key::Enter, InPlay, Does::Action},
    {Key::KeypadEnter, InPlay, Does::Action},
    {Key::Select, InPlay, Does::RichAction},

    {Key::Enter, InMenus, Does::Ok},
    {Key::KeypadEnter, InMenus, Does::Ok},
    {Key::Space, InMenus, Does::Ok},
    {Key::Select, InMenus, Does::Ok},
    {Key::Left, InMenus, Does::NavigationLeft},
    {Key::Right, InMenus, Does::NavigationRight},
    {Key::Up, InMenus, Does::NavigationUp},
    {Key::Down, InMenus, Does::NavigationDown},
    {Key::A, InMenus, Does::NavigationLeft},
    {Key::D, InMenus, Does::NavigationRight},
    {Key::W, InMenus, Does::NavigationUp},
    {Key::S, InMenus, Does::NavigationDown},

    {Key::Escape, Always, Does::Escape},
    {Key::Back, Always, Does::Escape},
    {Key::Tab, Always, Does::ActionL1},
    {Key::R, Always, Does::ActionR1},
    {Key::PageUp, Always, Does::ActionL2},
    {Key::PageDown, Always, Does::ActionR2},
    {Key::Num0, Always, Does::Num0},
    {Key::Num1, Always, Does::Num1},
    {Key::Num2, Always, Does::Num2},
    {Key::Num3, Always, Does::Num3},
    {Key::Num4, Always, Does::Num4},
    {Key::Num5, Always, Does::Num5},
    {Key::Num6, Always, Does::Num6},
    {Key::Num7, Always, Does::Num7},
    {Key::Num8, Always, Does::Num8},
    {Key::Num9, Always, Does::Num9},
};

constexpr Control<Pad> PadControls[] = {
    {Pad::DPadLeft, Steering, Does::MoveX, -1},
    {Pad::DPadRight, Steering, Does::MoveX, 1},
    {Pad::DPadDown, Steering, Does::MoveY, -1},
    {Pad::DPadUp, Steering, Does::MoveY, 1},
    {Pad::DPadUp, InPlay, Does::SecondaryJump},
    {Pad::A, InPlay, Does::Jump},
    {Pad::X, InPlay, Does::Action},

    {Pad::A, InMenus, Does::Ok},
    {Pad::B, InMenus, Does::Cancel},
    {Pad::DPadLeft, InMenus, Does::NavigationLeft},
    {Pad::DPadRight, InMenus, Does::NavigationRight},
    {Pad::DPadUp, InMenus, Does::NavigationUp},
    {Pad::DPadDown, InMenus, Does::NavigationDown},

    {Pad::Start, Always, Does::Escape},
    {Pad::LeftShoulder, Always, Does::ActionL1},
    {Pad::RightShoulder, Always, Does::ActionR1},
    {Pad::LeftTrigger, Always, Does::ActionL2},
    {Pad::RightTrigger, Always, Does::ActionR2},
};

constexpr Control<Pad> RemoteControls[] = {
    {Pad::DPadLeft, Steering, Does::MoveX, -1},
    {Pad::DPadRight, Steering, Does::MoveX, 1},
    {Pad::DPadDown, Steering, Does::MoveY, -1},
    {Pad::DPadUp, Steering, Does::MoveY, 1},
    {Pad::DPadUp, InPlay, Does::SecondaryJump},
    {Pad::A, InPlay, Does::RichAction},

    {Pad::A, InMenus, Does::Ok},
    {Pad::DPadLeft, InMenus, Does::NavigationLeft},
    {Pad::DPadRight, InMenus, Does::NavigationRight},
    {Pad::DPadUp, InMenus, Does::NavigationUp},
    {Pad::DPadDown, InMenus, Does::NavigationDown},

    {Pad::B, Always, Does::Escape},
    {Pad::Back, Always, Does::Escape},
    {Pad::X, Always, Does::ActionL1},
    {Pad::Y, Always, Does::ActionR1},
};

std::span<const Control<Key>> KeyboardControls() { return KeyControls; }

std::span<const Control<Pad>> ControlsOf(ControllerTypeEnum type) {
    if (IsTvRemote(type)) return RemoteControls;
    return PadControls;
}

}  // namespace Quarro
