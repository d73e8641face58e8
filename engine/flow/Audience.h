#pragma once

#include "engine/flow/Stream.h"

#include <vector>

namespace Engine {

// Who listens to a subject or a property, whatever they are told. They may come, go and end the whole list
// while they are being told; one that comes meanwhile hears the next value, not this one.
class Audience : private LinkHost {
public:
    bool HasObservers() const { return !_ended && _observers.size() > _gone; }
    bool HasEnded() const { return _ended; }

protected:
    // One value's way to all who were there when it came.
    class Telling {
    public:
        // The audience is a part of its owner, who lives until all is said.
        Telling(Audience& audience, Counted& owner)
            : _audience(audience), _owner(&owner), _turn(audience._turn), _count(audience._observers.size()) {
            ++_audience._depth;
        }
        // Sweeps out those that have gone when all is said.
        ~Telling() {
            if (--_audience._depth == 0 && (_audience._gone > 0 || _audience._ended)) _audience.Sweep();
        }
        Telling(const Telling&) = delete;
        Telling& operator=(const Telling&) = delete;

        // None at the end, or when it was broken off.
        AnyObserver* Next() {
            while (_next < _count && _audience._turn == _turn) {
                AnyObserver* observer = _audience._observers[_next++].Get();
                if (!observer->IsCut()) return observer;
            }
            return nullptr;
        }

    private:
        Audience& _audience;
        const Held<Counted> _owner;
        const unsigned _turn;
        const std::size_t _count;
        std::size_t _next = 0;
    };

    Audience() = default;
    ~Audience();

    bool IsEmpty() const { return _observers.empty(); }
    void Add(Held<AnyObserver> observer);
    void End(Counted& owner, const std::exception_ptr& error);
    // Breaks off what is being told: those who have not heard it yet need not.
    void Supersede() { ++_turn; }

private:
    void TellEnd(AnyObserver& observer);
    void Released() override;
    void Sweep();

    std::vector<Held<AnyObserver>> _observers;
    std::size_t _gone = 0;
    unsigned _turn = 0;
    int _depth = 0;
    bool _ended = false;
    std::exception_ptr _error;
};

}  // namespace Engine
