#pragma once

#include "engine/flow/Subject.h"

namespace Engine {

template <class T>
class ReplayList final : public ObserverList<T> {
public:
    void Attach(Held<Observer<T>> observer) override {
        // An observer may cause the next value: it then hears that one here, in its turn.
        for (std::size_t i = 0; i < _past.size() && !observer->IsCut(); ++i) observer->Next(T(_past[i]));
        ObserverList<T>::Attach(std::move(observer));
    }
    void Next(const T& value) {
        if (this->HasEnded()) return;
        _past.push_back(value);
        ObserverList<T>::Next(value);
    }

private:
    std::vector<T> _past;
};

// A subject that first tells whoever comes later all that it has said, also after its end. With one value and
// the end right after it, it tells of something that happens once.
template <class T = Unit>
using ReplaySubject = Subject<T, ReplayList<T>>;

}  // namespace Engine
