#pragma once

#include "engine/base/EnumNames.h"
#include "engine/flow/Disposables.h"
#include "engine/flow/Subject.h"
#include "game/app/values/ControlTypeEnum.h"
#include "game/app/values/InputDevicesMapData.h"
#include "game/input/DirectionPress.h"
#include "game/input/IInput.h"

#include <functional>
#include <memory>
#include <span>
#include <vector>

namespace RemoteVariables::Variables {
class RemoteVariablesCatalog;
}

namespace Quarro {

class InputSource;

// How far a stick must be pushed to count as a direction: the more sensitive, the less.
NAMED_ENUM(SensitivityEnum, Low, Medium, High)

// What the rich button of a remote control does now.
NAMED_ENUM(RichActionEnum, InGameAction, SystemInputL1)

// Everything that players do to steer, merged from all sources: devices, controls on the screen, the system.
// One for the whole game. Pelko reads it through his `ControllableInputModel`.
class InputModel final : public IInput {
public:
    InputModel();
    void Construct(RemoteVariables::Variables::RemoteVariablesCatalog& variables);

    // Written by Pelko: whether there is somebody to steer.
    Property<bool> IsControlsVisibleProperty{false};
    ReadOnlyProperty<bool> IsControlsVisible() const { return IsControlsVisibleProperty; }
    // Whether up is a direction to go to now, as with a jetpack: for as long as somebody holds such a token.
    Subscription UseUpDirection();
    const ReadOnlyProperty<bool>& IsUpDirectionUsed() const { return _isUpDirectionUsed; }
    Property<SensitivityEnum> VerticalSensitivity{SensitivityEnum::Medium};
    Property<SensitivityEnum> HorizontalSensitivity{SensitivityEnum::Medium};
    Property<ControlTypeEnum> ControlType{ControlTypeEnum::Gestures};
    // The connected gamepads and remote controls, the one used last first.
    Property<InputDevicesMapData> DevicesMap;
    // Whether he steered on the screen last, not with keys.
    Property<bool> IsByTouch{false};
    Property<RichActionEnum> RichAction{RichActionEnum::SystemInputL1};

    ReadOnlyProperty<DirectionEnum> Direction() const override { return _direction; }
    ReadOnlyProperty<Vector2> Raw() const override { return _raw; }
    ReadOnlyProperty<Held<InputCommand>> Command() const override { return _command; }
    Stream<SystemInputEnum> SystemInput() const override { return _systemInput; }
    Stream<DirectionPress> Presses() const { return _presses; }

    // For what covers the whole screen: until the end of the token, nobody else hears the buttons for menus.
    Subscription TakeSystemInput(std::function<void(SystemInputEnum)> taker);

    // Hears the source until the end of the binding, which must come before that of the source. What it told
    // last then stays until another one tells something.
    Subscription BindSource(InputSource& source);
    // On each axis whatever is pushed the farthest.
    static Vector2 GetMaxRaw(std::span<const InputSource* const> sources);

private:
    void MergeDirection();
    void MergeRaw();
    void MergeCommand();
    void TellSystemInput(SystemInputEnum input);

    Property<int> _upDirectionUsageCount;
    ReadOnlyProperty<bool> _isUpDirectionUsed;
    // In the order in which they were bound.
    std::vector<const InputSource*> _sources;
    Property<DirectionEnum> _direction{DirectionEnum::None};
    Property<Vector2> _raw;
    Property<Held<InputCommand>> _command{EmptyInputCommand::Cached()};
    Subject<SystemInputEnum> _systemInput;
    Subject<DirectionPress> _presses;
    // Held by its token.
    std::weak_ptr<std::function<void(SystemInputEnum)>> _systemInputTaker;
    Disposables _disposables;
};

}  // namespace Quarro
