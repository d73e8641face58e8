#include "engine/flow/ObserverListBase.h"

namespace Engine {

ObserverListBase::~ObserverListBase() {
    for (auto& observer : _observers) observer->Leave(this);
}

void ObserverListBase::Add(Held<AnyObserver> observer) {
    if (observer->IsCut()) return;
    if (_hasEnded) {
        SendEnd(*observer);
        return;
    }
    observer->Join(this);
    _observers.push_back(std::move(observer));
}

void ObserverListBase::End(Counted& owner, const std::exception_ptr& error) {
    if (_hasEnded) return;
    _hasEnded = true;
    _error = error;
    Supersede();
    Broadcast broadcast(*this, owner);
    for (auto& observer : _observers) {
        if (observer->IsCut()) continue;
        // An observer that still has values to pass on, as with `Later`, may outlive the list. Disconnect it
        // now, or it would notify a destroyed list when it is cut.
        observer->Leave(this);
        SendEnd(*observer);
    }
}

void ObserverListBase::SendEnd(AnyObserver& observer) {
    if (_error) {
        observer.Fail(_error);
    } else {
        observer.Complete();
    }
}

void ObserverListBase::OnLinkCut() {
    ++_cutCount;
    if (_openBroadcasts == 0 && _cutCount * 2 > _observers.size()) Sweep();
}

void ObserverListBase::Sweep() {
    // Release the observers last: their destructors may use this list, so it must be consistent by then.
    std::vector<Held<AnyObserver>> removed;
    if (_hasEnded) {
        removed.swap(_observers);
    } else {
        removed.reserve(_cutCount);
        std::size_t kept = 0;
        for (auto& observer : _observers) {
            if (observer->IsCut()) {
                removed.push_back(std::move(observer));
            } else {
                std::swap(_observers[kept++], observer);
            }
        }
        _observers.resize(kept);
    }
    _cutCount = 0;
}

}  // namespace Engine
