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
        for (auto& observer : _observers) observer->Part(this);
    }

    void Attach(Held<Observer<T>> observer) override {
        if (observer->IsCut()) return;
        if (_ended) {
            TellEnd(*observer);
            return;
        }
        observer->Join(this);
        _observers.push_back(std::move(observer));
    }

    void Next(const T& value) {
        if (_observers.empty()) return;
        Telling telling(this);
        unsigned turn = _turn;
        for (std::size_t i = 0, count = _observers.size(); i < count && _turn == turn; ++i) {
            Observer<T>* observer = _observers[i].Get();
            if (!observer->IsCut()) observer->Next(value);
        }
    }

    // Ends the stream, with an error if there is one. Later observers are told so at once.
    void End(const std::exception_ptr& error = nullptr) {
        if (_ended) return;
        _ended = true;
        _error = error;
        Supersede();
        Telling telling(this);
        for (auto& observer : _observers) {
            if (observer->IsCut()) continue;
            // From here on it lives for as long as it holds itself: it may have values left to hand on.
            observer->Part(this);
            TellEnd(*observer);
        }
    }

    bool HasObservers() const { return !_ended && _observers.size() > _gone; }
    bool HasEnded() const { return _ended; }

protected:
    // Breaks off what is being told: those who have not heard it yet need not.
    void Supersede() { ++_turn; }

private:
    // Holds the list while observers are told, and sweeps out those that have gone when all is said.
    struct Telling {
        explicit Telling(ObserverList* list) : List(list) { ++List->_depth; }
        ~Telling() {
            if (--List->_depth == 0 && (List->_gone > 0 || List->_ended)) List->Sweep();
        }
        Held<ObserverList> List;
    };

    void TellEnd(Observer<T>& observer) {
        if (_error) {
            observer.Fail(_error);
        } else {
            observer.Complete();
        }
    }

    void Released() override {
        ++_gone;
        if (_depth == 0 && _gone * 2 > _observers.size()) Sweep();
    }

    void Sweep() {
        // What the observers hold is let go last, when the list is whole again.
        std::vector<Held<Observer<T>>> gone;
        if (_ended) {
            gone.swap(_observers);
        } else {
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
        }
        _gone = 0;
    }

    std::vector<Held<Observer<T>>> _observers;
    std::size_t _gone = 0;
    unsigned _turn = 0;
    int _depth = 0;
    bool _ended = false;
    std::exception_ptr _error;
};

}  // namespace Engine
