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

// How far a stick must be pushed to count as a direction: the higher the sensitivity, the shorter the push.
NAMED_ENUM(SensitivityEnum, Low, Medium, High)

// What the `RichAction` button of a remote control does at the moment.
NAMED_ENUM(RichActionEnum, InGameAction, SystemInputL1)

// The player's input, merged from all sources: devices, on-screen controls, the system. One for the whole
// game. Pelko reads it through his `ControllableInputModel`.
class InputModel final : public IInput {
public:
    InputModel();
    void Construct(RemoteVariables::Variables::RemoteVariablesCatalog& variables);

    // Set by Pelko: false while he is gone, dead, or in a state or cutscene that hides the controls.
    Property<bool> IsControlsVisibleProperty{false};
    ReadOnlyProperty<bool> IsControlsVisible() const { return IsControlsVisibleProperty; }
    // Lets up count as a direction, as with a jetpack, for as long as the token is held.
    Subscription UseUpDirection();
    const ReadOnlyProperty<bool>& IsUpDirectionUsed() const { return _isUpDirectionUsed; }
    Property<SensitivityEnum> VerticalSensitivity{SensitivityEnum::Medium};
    Property<SensitivityEnum> HorizontalSensitivity{SensitivityEnum::Medium};
    Property<ControlTypeEnum> ControlType{ControlTypeEnum::Gestures};
    // The connected controllers, most recently used first.
    Property<InputDevicesMapData> DevicesMap;
    // Whether the player last steered on the screen, not with keys or a gamepad.
    Property<bool> UsesTouch{false};
    Property<RichActionEnum> RichAction{RichActionEnum::SystemInputL1};

    ReadOnlyProperty<DirectionEnum> Direction() const override { return _direction; }
    ReadOnlyProperty<Vector2> Raw() const override { return _raw; }
    ReadOnlyProperty<Held<InputCommand>> Command() const override { return _command; }
    Stream<SystemInputEnum> SystemInput() const override { return _systemInput; }
    Stream<DirectionPress> Presses() const { return _presses; }

    // For anything that covers the whole screen: while the token lasts, only `taker` gets the menu buttons.
    Subscription TakeSystemInput(std::function<void(SystemInputEnum)> taker);

    // Follows the source while the binding lasts. End the binding before the source is destroyed. The
    // source's last values then stay until another source changes.
    Subscription BindSource(InputSource& source);
    // Returns, for each axis, the value pushed the farthest.
    static Vector2 GetMaxRaw(std::span<const InputSource* const> sources);

private:
    void MergeDirection();
    void MergeRaw();
    void MergeCommand();
    void SendSystemInput(SystemInputEnum input);

    Property<int> _upDirectionUsageCount;
    ReadOnlyProperty<bool> _isUpDirectionUsed;
    // In the order in which they were bound.
    std::vector<const InputSource*> _sources;
    Property<DirectionEnum> _direction{DirectionEnum::None};
    Property<Vector2> _raw;
    Property<Held<InputCommand>> _command{EmptyInputCommand::Cached()};
    Subject<SystemInputEnum> _systemInput;
    Subject<DirectionPress> _presses;
    // Kept alive by the token that `TakeSystemInput` returned.
    std::weak_ptr<std::function<void(SystemInputEnum)>> _systemInputTaker;
    Disposables _disposables;
};

}  // namespace Quarro
