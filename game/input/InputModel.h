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

// How easily a stick, or a thumb on the on-screen controls, gives a direction: the higher the sensitivity,
// the shorter the push.
NAMED_ENUM(SensitivityEnum, Low, Medium, High)

// What a remote control's `RichAction` button currently does: makes Pelko use what is in reach, or counts as
// `ActionL1`.
NAMED_ENUM(RichActionEnum, InGameAction, SystemInputL1)

// The player's input, merged from all sources: devices, on-screen controls, the system. One for the whole
// game. Pelko reads it through his `ControllableInputModel`.
class InputModel final : public IInput {
public:
    InputModel();
    void Construct(RemoteVariables::Variables::RemoteVariablesCatalog& variables);

    // Whether to show the on-screen controls. Set by `PlayerModel`: false while Pelko is gone, dead, or in a
    // state or cutscene that hides them.
    Property<bool> IsControlsVisibleProperty{false};
    ReadOnlyProperty<bool> IsControlsVisible() const { return IsControlsVisibleProperty; }
    // Adds "up" to the on-screen buttons while the returned subscription lives. Only a jetpack needs it.
    Subscription UseUpDirection();
    const ReadOnlyProperty<bool>& IsUpDirectionUsed() const { return _isUpDirectionUsed; }
    Property<SensitivityEnum> VerticalSensitivity{SensitivityEnum::Medium};
    Property<SensitivityEnum> HorizontalSensitivity{SensitivityEnum::Medium};
    Property<ControlTypeEnum> ControlType{ControlTypeEnum::Gestures};
    // The connected controllers, most recently used first.
    Property<InputDevicesMapData> DevicesMap;
    // Whether the player last used the touch screen, rather than keys or a gamepad.
    Property<bool> UsesTouch{false};
    Property<RichActionEnum> RichAction{RichActionEnum::SystemInputL1};

    ReadOnlyProperty<DirectionEnum> Direction() const override { return _direction; }
    ReadOnlyProperty<Vector2> Raw() const override { return _raw; }
    ReadOnlyProperty<Held<InputCommand>> Command() const override { return _command; }
    Stream<SystemInputEnum> SystemInput() const override { return _systemInput; }
    Stream<DirectionPress> Presses() const { return _presses; }

    // Sends all system input to `receiver` alone while the returned subscription lives. Meant for anything
    // that covers the whole screen. There is only one receiver: a later call replaces the earlier one for
    // good.
    Subscription RedirectSystemInput(std::function<void(SystemInputEnum)> receiver);

    // Merges the source's input while the returned subscription lives. The source must outlive the
    // subscription. When the subscription ends, the source's last values stay in effect until another source
    // changes.
    Subscription BindSource(InputSource& source);
    // Returns the strongest push along each axis, from any of the sources.
    static Vector2 GetMaxRaw(std::span<const InputSource* const> sources);

private:
    void MergeDirection();
    void MergeRaw();
    void MergeCommand();
    void SendSystemInput(SystemInputEnum input);

    Property<int> _upDirectionUsageCount;
    ReadOnlyProperty<bool> _isUpDirectionUsed;
    // In the order in which they were bound, which is also their priority for directions and commands.
    std::vector<const InputSource*> _sources;
    Property<DirectionEnum> _direction{DirectionEnum::None};
    Property<Vector2> _raw;
    Property<Held<InputCommand>> _command{EmptyInputCommand::Cached()};
    Subject<SystemInputEnum> _systemInput;
    Subject<DirectionPress> _presses;
    // Kept alive by the subscription that `RedirectSystemInput` returned.
    std::weak_ptr<std::function<void(SystemInputEnum)>> _systemInputReceiver;
    Disposables _disposables;
};

}  // namespace Quarro
