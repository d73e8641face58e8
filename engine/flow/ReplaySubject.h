#pragma once

#include "engine/flow/ObserverList.h"

namespace Engine {

template <class T>
class ReplayList final : public ObserverList<T> {
public:
    void Attach(Held<Observer<T>> observer) override {
        // An observer may cause the next value: it then hears that one here, in its turn.
        for (std::size_t i = 0; i < _past.size() && !observer->IsCut(); ++i) observer->Next(T(_past[i]));
        ObserverList<T>::Attach(std::move(observer));
    }
    void Add(const T& value) {
        if (this->HasEnded()) return;
        _past.push_back(value);
        this->Next(value);
    }

private:
    std::vector<T> _past;
};

// A subject that first tells whoever comes later all that it has said, also after its end. With one value and
// the end right after it, it tells of something that happens once.
template <class T = Unit>
class ReplaySubject {
public:
    ReplaySubject() : _list(MakeHeld<ReplayList<T>>()) {}
    ReplaySubject(const ReplaySubject&) = delete;
    ReplaySubject& operator=(const ReplaySubject&) = delete;
    ~ReplaySubject() { _list->End(); }

    void Next(const T& value) { _list->Add(value); }
    void Next() requires std::same_as<T, Unit> { _list->Add(Unit{}); }
    void Fail(const std::exception_ptr& error) { _list->End(error); }
    void Complete() { _list->End(); }

    Stream<T> AsStream() const { return Stream<T>(_list); }
    operator Stream<T>() const { return AsStream(); }
    template <class... F>
    Subscription Subscribe(F... handlers) const {
        return AsStream().Subscribe(std::move(handlers)...);
    }

private:
    Held<ReplayList<T>> _list;
};

}  // namespace Engine
