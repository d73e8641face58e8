#pragma once

#include "engine/flow/Subject.h"

namespace Engine {

template <class T>
class ReplayList final : public ObserverList<T> {
public:
    void Attach(Held<Observer<T>> observer) override {
        // The observer's handler may send a new value, which this loop then replays too, in order.
        for (std::size_t i = 0; i < _pastValues.size() && !observer->IsCut(); ++i)
            observer->Next(T(_pastValues[i]));
        ObserverList<T>::Attach(std::move(observer));
    }
    void Next(const T& value) {
        if (this->HasEnded()) return;
        _pastValues.push_back(value);
        ObserverList<T>::Next(value);
    }

private:
    std::vector<T> _pastValues;
};

// A subject that first replays all its past values to each new subscriber, even after its end. For something
// that happens only once, send a single value and complete the subject right away.
template <class T = Unit>
using ReplaySubject = Subject<T, ReplayList<T>>;

}  // namespace Engine
