/*
 * Lists which key or button triggers which action, in one table each for keyboards, gamepads and
 * TV remotes. A row names the button, the groups of control maps in which it works, the action
 * and, for an axis, the direction of the push. `KeyboardControls` and `ControlsOf` give callers a
 * view of the right table.
 */
#include "game/input/devices/ButtonActions.h"

namespace Quarro {

using Action = ActionMapEnum;
using PadButton = GamepadButton;

// Groups are bit masks, so a row can cover several control maps by joining them with |.
constexpr unsigned InPlay = GroupOf(InputControlMapEnum::InGame);
// For controls that steer Pelko in a level and the camera on a map.
constexpr unsigned Steering = InPlay | GroupOf(InputControlMapEnum::Map);
// `Map` is part of both this and `Steering`. On a map, the left arrow therefore matches two rows,
// and gives `MoveX` -1 as well as `NavigationLeft`.
constexpr unsigned InMenus = GroupOf(InputControlMapEnum::Ui) | GroupOf(InputControlMapEnum::Map);
constexpr unsigned Always = AlwaysOnGroup;

// A key may have several rows, and its meaning then depends on the active map: Enter is `Action`
// in a level but `Ok` in menus. Opposite keys share an axis and differ in sign, such as A with -1
// and D with 1 for `MoveX`. When changing a key, look for all its rows.
constexpr Control<Key> KeyControls[] = {
    {Key::Left, Steering, Action::MoveX, -1},
    {Key::Right, Steering, Action::MoveX, 1},
    {Key::Down, Steering, Action::MoveY, -1},
    {Key::Up, Steering, Action::MoveY, 1},
    {Key::A, Steering, Action::MoveX, -1},
    {Key::D, Steering, Action::MoveX, 1},
    {Key::S, Steering, Action::MoveY, -1},
    {Key::W, Steering, Action::MoveY, 1},
    // Up and W also steer a jetpack, so they don't jump while one is active.
    {Key::Up, InPlay, Action::SecondaryJump},
    {Key::W, InPlay, Action::SecondaryJump},
    {Key::Space, InPlay, Action::Jump},
    {Key::E, InPlay, Action::Action},
    {Key::Enter, InPlay, Action::Action},
    {Key::KeypadEnter, InPlay, Action::Action},
    {Key::Select, InPlay, Action::RichAction},

    {Key::Enter, InMenus, Action::Ok},
    {Key::KeypadEnter, InMenus, Action::Ok},
    {Key::Space, InMenus, Action::Ok},
    {Key::Select, InMenus, Action::Ok},
    {Key::Left, InMenus, Action::NavigationLeft},
    {Key::Right, InMenus, Action::NavigationRight},
    {Key::Up, InMenus, Action::NavigationUp},
    {Key::Down, InMenus, Action::NavigationDown},
    {Key::A, InMenus, Action::NavigationLeft},
    {Key::D, InMenus, Action::NavigationRight},
    {Key::W, InMenus, Action::NavigationUp},
    {Key::S, InMenus, Action::NavigationDown},

    {Key::Escape, Always, Action::Escape},
    {Key::Back, Always, Action::Escape},
    {Key::Tab, Always, Action::ActionL1},
    {Key::R, Always, Action::ActionR1},
    {Key::PageUp, Always, Action::ActionL2},
    {Key::PageDown, Always, Action::ActionR2},
    {Key::Num0, Always, Action::Num0},
    {Key::Num1, Always, Action::Num1},
    {Key::Num2, Always, Action::Num2},
    {Key::Num3, Always, Action::Num3},
    {Key::Num4, Always, Action::Num4},
    {Key::Num5, Always, Action::Num5},
    {Key::Num6, Always, Action::Num6},
    {Key::Num7, Always, Action::Num7},
    {Key::Num8, Always, Action::Num8},
    {Key::Num9, Always, Action::Num9},
};

// A jumps in a level and confirms in menus, while B has a row for menus only. The D-pad's "up"
// both steers and gives `SecondaryJump`, like the Up key.
constexpr Control<PadButton> GamepadControls[] = {
    {PadButton::DPadLeft, Steering, Action::MoveX, -1},
    {PadButton::DPadRight, Steering, Action::MoveX, 1},
    {PadButton::DPadDown, Steering, Action::MoveY, -1},
    {PadButton::DPadUp, Steering, Action::MoveY, 1},
    {PadButton::DPadUp, InPlay, Action::SecondaryJump},
    {PadButton::A, InPlay, Action::Jump},
    {PadButton::X, InPlay, Action::Action},

    {PadButton::A, InMenus, Action::Ok},
    {PadButton::B, InMenus, Action::Cancel},
    {PadButton::DPadLeft, InMenus, Action::NavigationLeft},
    {PadButton::DPadRight, InMenus, Action::NavigationRight},
    {PadButton::DPadUp, InMenus, Action::NavigationUp},
    {PadButton::DPadDown, InMenus, Action::NavigationDown},

    {PadButton::Start, Always, Action::Escape},
    {PadButton::LeftShoulder, Always, Action::ActionL1},
    {PadButton::RightShoulder, Always, Action::ActionR1},
    {PadButton::LeftTrigger, Always, Action::ActionL2},
    {PadButton::RightTrigger, Always, Action::ActionR2},
};

// Has fewer buttons to work with than the gamepad table. A gives `RichAction` in a level instead
// of `Jump`, so "up" with `SecondaryJump` is the only row for jumping. B gives `Escape` everywhere
// rather than `Cancel` in menus, and X and Y take over the actions of the shoulder buttons.
constexpr Control<PadButton> TvRemoteControls[] = {
    {PadButton::DPadLeft, Steering, Action::MoveX, -1},
    {PadButton::DPadRight, Steering, Action::MoveX, 1},
    {PadButton::DPadDown, Steering, Action::MoveY, -1},
    {PadButton::DPadUp, Steering, Action::MoveY, 1},
    {PadButton::DPadUp, InPlay, Action::SecondaryJump},
    {PadButton::A, InPlay, Action::RichAction},

    {PadButton::A, InMenus, Action::Ok},
    {PadButton::DPadLeft, InMenus, Action::NavigationLeft},
    {PadButton::DPadRight, InMenus, Action::NavigationRight},
    {PadButton::DPadUp, InMenus, Action::NavigationUp},
    {PadButton::DPadDown, InMenus, Action::NavigationDown},

    {PadButton::B, Always, Action::Escape},
    {PadButton::Back, Always, Action::Escape},
    {PadButton::X, Always, Action::ActionL1},
    {PadButton::Y, Always, Action::ActionR1},
};

// The span points to a constant table that lasts as long as the program, so callers may keep it.
std::span<const Control<Key>> KeyboardControls() { return KeyControls; }

std::span<const Control<PadButton>> ControlsOf(ControllerTypeEnum type) {
    // Any type that isn't a TV remote gets the gamepad table, so a new kind of controller works as
    // a gamepad unless a case is added here.
    if (IsTvRemote(type)) return TvRemoteControls;
    return GamepadControls;
}

}  // namespace Quarro
