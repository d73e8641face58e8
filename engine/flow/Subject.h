/*
 * Every value, error and end goes straight to one observer list, which the streams handed out by
 * the subject also refer to, so sender and subscribers meet there and the subject keeps no other
 * state.
 */
#pragma once

#include "engine/flow/ObserverList.h"

namespace Engine {

// A stream that its owner feeds with `Next`. The stream ends when the subject is destroyed.
template <class T = Unit, class List = ObserverList<T>>
class Subject {
public:
    Subject() : _list(MakeHeld<List>()) {}
    Subject(const Subject&) = delete;
    Subject& operator=(const Subject&) = delete;
    // Also runs after `Complete` or `Fail`, so the list can be told to end twice.
    ~Subject() { _list->End(); }

    void Next(const T& value) { _list->Next(value); }
    void Next() requires std::same_as<T, Unit> { _list->Next(Unit{}); }
    void Fail(const std::exception_ptr& error) { _list->End(error); }
    void Complete() { _list->End(); }

    bool HasObservers() const { return _list->HasObservers(); }
    bool HasEnded() const { return _list->HasEnded(); }
    Stream<T> AsStream() const { return Stream<T>(_list); }
    operator Stream<T>() const { return AsStream(); }
    template <class... F>
    Subscription Subscribe(F... handlers) const {
        return AsStream().Subscribe(std::move(handlers)...);
    }

private:
    Held<List> _list;
};

}  // namespace Engine
