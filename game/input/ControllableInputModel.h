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
    // Whether the on-screen controls stay visible meanwhile.
    virtual bool IsControlsVisible() const = 0;
};

// The input as it reaches Pelko. It is frozen while something else has control of him. A tap on down, however
// short, counts as held for a moment or, if he is preparing to dig, until he starts. Sticks, and thumbs that
// slide over down, count only while they point there.
class ControllableInputModel final : public IInput {
public:
    // `parent` must outlive this.
    explicit ControllableInputModel(const InputModel& parent);
    // Stops following the parent.
    void Dispose() { _disposables.Dispose(); }

    // The blockers that have control now. Each removes itself when it is done.
    ObservableList<IControlBlocker*> ControlBlockers;
    const ReadOnlyProperty<bool> IsControllable;
    const ReadOnlyProperty<bool> IsControlsVisible;

    // Set by Pelko while he is about to dig down, or waits to see whether the player means it.
    Property<bool> IsDigPrepared{false};
    // Releases a tap on down that still counts as held.
    void ReleaseDown();

    // While control is blocked, these two keep their last value and there is no command.
    ReadOnlyProperty<DirectionEnum> Direction() const override { return _direction; }
    ReadOnlyProperty<Vector2> Raw() const override { return _raw; }
    ReadOnlyProperty<Held<InputCommand>> Command() const override { return _command; }
    Stream<SystemInputEnum> SystemInput() const override { return _systemInput; }

private:
    Task<> HoldDown();
    void MergeDirection();
    template <class T>
    void Follow(const ReadOnlyProperty<T>& parent, Property<T>& own);

    // The direction on the devices right now, without a tap that still counts.
    ReadOnlyProperty<DirectionEnum> _deviceDirection;
    bool _isDownHeld = false;
    Task<> _holdingDown;
    // The direction he would go in if control weren't blocked.
    Property<DirectionEnum> _wantedDirection{DirectionEnum::None};
    Property<DirectionEnum> _direction{DirectionEnum::None};
    Property<Vector2> _raw;
    Property<Held<InputCommand>> _command;
    Subject<SystemInputEnum> _systemInput;
    Disposables _disposables;
};

}  // namespace Quarro
