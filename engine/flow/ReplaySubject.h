#pragma once

#include "engine/flow/Subject.h"

namespace Engine {

template <class T>
class ReplayList final : public ObserverList<T> {
public:
    void Attach(Held<Observer<T>> observer) override {
        // The observer may cause a new value, which it then gets here, in order.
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

// A subject that first replays all its past values to each new subscriber, even after its end. With a single
// value followed directly by the end, it stands for something that happens once.
template <class T = Unit>
using ReplaySubject = Subject<T, ReplayList<T>>;

}  // namespace Engine
