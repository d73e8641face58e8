#pragma once

#include "engine/input/Gamepad.h"
#include "engine/input/Key.h"
#include "game/app/values/IControllerMap.h"
#include "game/input/SystemInputEnum.h"

#include <map>
#include <memory>

namespace Quarro {

// Button positions on gamepads of all makes. They are flags, as one glyph can show two of them.
NAMED_ENUM(GamepadControlEnum, None = 0, ActionBottomRow1 = 1, ActionBottomRow2 = 2, ActionBottomRow3 = 4,
           ActionTopRow1 = 8, ActionTopRow2 = 16, ActionTopRow3 = 32, LeftShoulder1 = 64, LeftShoulder2 = 128,
           RightShoulder1 = 256, RightShoulder2 = 512, DPadLeft = 1024, DPadRight = 2048, DPadUp = 4096,
           DPadDown = 8192, Center1 = 16384, Center2 = 32768)

// Button positions on remote controls, also as flags.
NAMED_ENUM(TvRemoteControlEnum, None = 0, Select = 1, Back = 2, Button1 = 4, Button2 = 8, DPadLeft = 16,
           DPadRight = 32, DPadUp = 64, DPadDown = 128, RichAction = 256)

// A key with up to three modifiers that are held with it.
struct KeyCombo {
    Key BaseKey = Key::None;
    Key Modifier1 = Key::None;
    Key Modifier2 = Key::None;
    Key Modifier3 = Key::None;

    bool operator==(const KeyCombo&) const = default;
};

// Where the buttons for menus are on a controller, so that hints can show them.
template <class Position>
class ControllerMap final : public IControllerMap {
public:
    explicit ControllerMap(ControllerTypeEnum type) : _type(type) {}
    ControllerTypeEnum Controller() const override { return _type; }

    std::map<SystemInputEnum, Position> Map;

private:
    ControllerTypeEnum _type;
};
using GamepadMap = ControllerMap<GamepadControlEnum>;
using TvRemoteMap = ControllerMap<TvRemoteControlEnum>;
using KeyboardMap = ControllerMap<KeyCombo>;

// Derives the gamepad's type from its name. Returns `None` if the device isn't meant for playing.
ControllerTypeEnum ControllerTypeOf(const Gamepad& gamepad);

std::shared_ptr<const IControllerMap> ControllerMapOf(ControllerTypeEnum type);

}  // namespace Quarro
