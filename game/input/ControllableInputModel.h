#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/ObservableList.h"
#include "engine/flow/Subject.h"
#include "game/input/IInput.h"

namespace Quarro {

// Something that has taken Pelko out of the player's hands, such as a cutscene.
class IControlBlocker {
public:
    virtual ~IControlBlocker() = default;
    // Whether the controls on the screen stay meanwhile.
    virtual bool IsControlsVisible() const = 0;
};

// The input as it reaches Pelko: none while somebody else has control.
class ControllableInputModel final : public IInput {
public:
    // The parent must live longer.
    explicit ControllableInputModel(const IInput& parent);
    // Nothing is told any more.
    void Dispose() { _disposables.Dispose(); }

    // Those who have control now. Each takes itself off again.
    ObservableList<IControlBlocker*> ControlBlockers;
    const ReadOnlyProperty<bool> IsControllable;
    const ReadOnlyProperty<bool> IsControlsVisible;

    // While blocked these two keep their last value, and there is no command.
    ReadOnlyProperty<DirectionEnum> Direction() const override { return _direction; }
    ReadOnlyProperty<Vector2> Raw() const override { return _raw; }
    ReadOnlyProperty<Held<InputCommand>> Command() const override { return _command; }
    Stream<SystemInputEnum> SystemInput() const override { return _systemInput; }

private:
    template <class T>
    void Follow(const ReadOnlyProperty<T>& parent, Property<T>& own);

    Property<DirectionEnum> _direction{DirectionEnum::None};
    Property<Vector2> _raw;
    Property<Held<InputCommand>> _command;
    Subject<SystemInputEnum> _systemInput;
    Disposables _disposables;
};

}  // namespace Quarro
