#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/ObservableList.h"
#include "engine/flow/Subject.h"
#include "engine/flow/Task.h"
#include "game/input/IInput.h"

namespace Quarro {

class InputModel;

// Something that takes control of Pelko away from the player, such as a cutscene.
class IControlBlocker {
public:
    virtual ~IControlBlocker() = default;
    // Whether the on-screen controls stay visible while the player has no control.
    virtual bool IsControlsVisible() const = 0;
};

// The player's input for Pelko, which is blocked while something else controls him. Short presses of "down"
// are extended, so that Pelko has time to start digging. A thumb or stick that only passes over "down" on its
// way to another direction isn't treated as a press.
class ControllableInputModel final : public IInput {
public:
    // `parent` must outlive this.
    explicit ControllableInputModel(const InputModel& parent);
    // Stops following the parent.
    void Dispose() { _disposables.Dispose(); }

    // While this list has any blockers, the player doesn't control Pelko. Each blocker removes itself when it
    // is done. Respawning removes them all.
    ObservableList<IControlBlocker*> ControlBlockers;
    const ReadOnlyProperty<bool> IsControllable;
    const ReadOnlyProperty<bool> IsControlsVisible;

    // Set by `Player`: true while Pelko prepares to dig down and can still change his mind.
    Property<bool> IsPreparingToDigDown{false};
    // Stops extending a short press of "down". Does nothing if none is being extended.
    void StopExtendingDownPress();

    // While control is blocked, `Direction` and `Raw` keep their last value, `Command` is null, and
    // `SystemInput` is silent.
    ReadOnlyProperty<DirectionEnum> Direction() const override { return _direction; }
    ReadOnlyProperty<Vector2> Raw() const override { return _raw; }
    ReadOnlyProperty<Held<InputCommand>> Command() const override { return _command; }
    Stream<SystemInputEnum> SystemInput() const override { return _systemInput; }

private:
    Task<> ExtendDownPress();
    void MergeDirection();
    template <class T>
    void ForwardUnlessBlocked(const ReadOnlyProperty<T>& parentProperty, Property<T>& ownProperty);

    // The direction that is pressed on the devices.
    ReadOnlyProperty<DirectionEnum> _deviceDirection;
    bool _isDownPressExtended = false;
    Task<> _downPressExtension;
    // The direction Pelko would go in if control weren't blocked.
    Property<DirectionEnum> _wantedDirection{DirectionEnum::None};
    Property<DirectionEnum> _direction{DirectionEnum::None};
    Property<Vector2> _raw;
    Property<Held<InputCommand>> _command;
    Subject<SystemInputEnum> _systemInput;
    Disposables _disposables;
};

}  // namespace Quarro
