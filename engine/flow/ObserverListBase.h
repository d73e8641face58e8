#pragma once

#include "engine/flow/Stream.h"

#include <vector>

namespace Engine {

// The observers of a subject or a property, whatever the type of its values. While a value is being sent,
// observers may join, leave or even end the stream. Those that join meanwhile aren't part of that broadcast.
class ObserverListBase : private LinkHost {
public:
    bool HasObservers() const { return !_hasEnded && _observers.size() > _cutCount; }
    bool HasEnded() const { return _hasEnded; }

protected:
    // Exists while a value or the end is being sent. Observers that leave meanwhile are only removed from the
    // list afterwards.
    class Broadcast {
    public:
        // The list is part of `owner`, which is kept alive until the value has reached everyone.
        Broadcast(ObserverListBase& list, Counted& owner)
            : _list(list), _owner(&owner), _generation(list._generation), _count(list._observers.size()) {
            ++_list._openBroadcasts;
        }
        // Removes the observers that have left, unless this broadcast is nested in another.
        ~Broadcast() {
            if (--_list._openBroadcasts == 0 && (_list._cutCount > 0 || _list._hasEnded)) _list.Sweep();
        }
        Broadcast(const Broadcast&) = delete;
        Broadcast& operator=(const Broadcast&) = delete;

        // Returns the next of the observers that had joined before the broadcast. Null after the last one, or
        // once `Supersede` has been called.
        AnyObserver* Next() {
            while (_next < _count && _list._generation == _generation) {
                AnyObserver* observer = _list._observers[_next++].Get();
                if (!observer->IsCut()) return observer;
            }
            return nullptr;
        }

    private:
        ObserverListBase& _list;
        const Held<Counted> _owner;
        const unsigned _generation;
        const std::size_t _count;
        std::size_t _next = 0;
    };

    ObserverListBase() = default;
    ~ObserverListBase();

    bool IsEmpty() const { return _observers.empty(); }
    void Add(Held<AnyObserver> observer);
    void End(Counted& owner, const std::exception_ptr& error);
    // Stops sending the current value to observers that haven't received it yet. Called when a property has a
    // newer value, or when the stream ends.
    void Supersede() { ++_generation; }

private:
    void SendEnd(AnyObserver& observer);
    void OnLinkCut() override;
    void Sweep();

    std::vector<Held<AnyObserver>> _observers;
    std::size_t _cutCount = 0;
    unsigned _generation = 0;
    int _openBroadcasts = 0;
    bool _hasEnded = false;
    std::exception_ptr _error;
};

}  // namespace Engine
