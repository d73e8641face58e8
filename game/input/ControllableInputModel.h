#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/ObservableList.h"
#include "engine/flow/Subject.h"
#include "engine/flow/Task.h"
#include "game/input/IInput.h"

namespace Quarro {

class InputModel;

// Something that has taken Pelko out of the player's hands, such as a cutscene.
class IControlBlocker {
public:
    virtual ~IControlBlocker() = default;
    // Whether the controls on the screen stay meanwhile.
    virtual bool IsControlsVisible() const = 0;
};

// The input as it reaches Pelko: none while somebody else has control. However soon a tap on down is let go,
// it counts for a moment, and until he has begun to dig if he prepares to. Sticks, and thumbs in passing,
// count while they point there.
class ControllableInputModel final : public IInput {
public:
    // The parent must live longer.
    explicit ControllableInputModel(const InputModel& parent);
    // Nothing is told any more.
    void Dispose() { _disposables.Dispose(); }

    // Those who have control now. Each takes itself off again.
    ObservableList<IControlBlocker*> ControlBlockers;
    const ReadOnlyProperty<bool> IsControllable;
    const ReadOnlyProperty<bool> IsControlsVisible;

    // Written by Pelko: he goes to dig below him, or waits whether the player means it.
    Property<bool> IsDigPrepared{false};
    // Nothing is to come of a tap on it any more.
    void LetGoOfDown();

    // While blocked these two keep their last value, and there is no command.
    ReadOnlyProperty<DirectionEnum> Direction() const override { return _direction; }
    ReadOnlyProperty<Vector2> Raw() const override { return _raw; }
    ReadOnlyProperty<Held<InputCommand>> Command() const override { return _command; }
    Stream<SystemInputEnum> SystemInput() const override { return _systemInput; }

private:
    Task<> HoldDown();
    void MergeDirection();
    template <class T>
    void Follow(const ReadOnlyProperty<T>& parent, Property<T>& own);

    // Where the player points.
    ReadOnlyProperty<DirectionEnum> _pointed;
    bool _isDownHeld = false;
    Task<> _holdingDown;
    // What he would do if he were free.
    Property<DirectionEnum> _wish{DirectionEnum::None};
    Property<DirectionEnum> _direction{DirectionEnum::None};
    Property<Vector2> _raw;
    Property<Held<InputCommand>> _command;
    Subject<SystemInputEnum> _systemInput;
    Disposables _disposables;
};

}  // namespace Quarro
