#pragma once

#include "engine/flow/Stream.h"

#include <vector>

namespace Engine {

// The observers behind a subject or a property. They may come, go and end the whole list while they are
// being told; one that comes meanwhile hears the next value, not this one.
template <class T>
class ObserverList : public Source<T>, private LinkHost {
public:
    ~ObserverList() override {
        for (auto& observer : _observers) observer->Join(nullptr);
    }

    Subscription Attach(Held<Observer<T>> observer) override {
        if (_ended) {
            if (_error) {
                observer->Fail(_error);
            } else {
                observer->Complete();
            }
            return {};
        }
        if (observer->IsCut()) return {};
        observer->Join(this);
        _observers.push_back(observer);
        return Subscription(std::move(observer));
    }

    void Next(const T& value) {
        if (_ended || _observers.empty()) return;
        Telling telling(this);
        for (std::size_t i = 0, count = _observers.size(); i < count; ++i) {
            Observer<T>* observer = _observers[i].Get();
            if (!observer->IsCut()) observer->Next(value);
        }
    }

    // Ends the stream, with an error if there is one. Later observers are told so at once.
    void End(const std::exception_ptr& error = nullptr) {
        if (_ended) return;
        _ended = true;
        _error = error;
        Telling telling(this);
        for (std::size_t i = 0; i < _observers.size(); ++i) {
            Observer<T>* observer = _observers[i].Get();
            if (observer->IsCut()) continue;
            if (error) {
                observer->Fail(error);
            } else {
                observer->Complete();
            }
            observer->Cut();
        }
    }

    bool HasObservers() const { return _observers.size() > _gone; }
    bool HasEnded() const { return _ended; }

private:
    // Holds the list while observers are told, and sweeps out those that have gone when all is said.
    struct Telling {
        explicit Telling(ObserverList* list) : List(list) { ++List->_depth; }
        ~Telling() {
            if (--List->_depth == 0 && List->_gone > 0) List->Sweep();
        }
        Held<ObserverList> List;
    };

    void Released() override {
        ++_gone;
        if (_depth == 0 && _gone * 2 > _observers.size()) Sweep();
    }

    void Sweep() {
        // What the observers hold is let go last, when the list is whole again.
        std::vector<Held<Observer<T>>> gone;
        gone.reserve(_gone);
        std::size_t kept = 0;
        for (auto& observer : _observers) {
            if (observer->IsCut()) {
                gone.push_back(std::move(observer));
            } else {
                std::swap(_observers[kept++], observer);
            }
        }
        _observers.resize(kept);
        _gone = 0;
    }

    std::vector<Held<Observer<T>>> _observers;
    std::size_t _gone = 0;
    int _depth = 0;
    bool _ended = false;
    std::exception_ptr _error;
};

}  // namespace Engine
