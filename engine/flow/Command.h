#pragma once

#include "engine/flow/Property.h"
#include "engine/flow/Subject.h"

namespace Engine {

// Something that a model can be asked to do while a condition holds. A view enables its button according to
// `CanExecute` and calls `Execute`. The model subscribes to the command and does the work.
template <class T = Unit>
class Command {
public:
    explicit Command(bool canExecute = true) : _canExecute(ReadOnlyProperty<bool>(canExecute)) {}
    explicit Command(ReadOnlyProperty<bool> canExecute) : _canExecute(std::move(canExecute)) {}

    const ReadOnlyProperty<bool>& CanExecute() const { return _canExecute; }
    // Returns false and does nothing if the command can't be executed now.
    bool Execute(const T& parameter = T()) {
        if (!_canExecute.Value()) return false;
        _executed.Next(parameter);
        return true;
    }
    // Executes the command even if `CanExecute` is false.
    void ForceExecute(const T& parameter = T()) { _executed.Next(parameter); }
    // Ends the stream: later executions reach nobody.
    void Complete() { _executed.Complete(); }

    Stream<T> AsStream() const { return _executed.AsStream(); }
    operator Stream<T>() const { return AsStream(); }
    template <class... F>
    Subscription Subscribe(F... handlers) const {
        return AsStream().Subscribe(std::move(handlers)...);
    }

private:
    ReadOnlyProperty<bool> _canExecute;
    Subject<T> _executed;
};

}  // namespace Engine
