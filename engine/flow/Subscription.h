#pragma once

#include "engine/flow/Link.h"
#include "engine/flow/RunningFields.h"

#include <functional>
#include <vector>

namespace Engine {

class Disposables;

// Owns something that is running, such as an observer of a stream, and ends it when destroyed or replaced.
class [[nodiscard]] Subscription {
public:
    Subscription() {
        RunningFields::Report(this, [](void* self) { static_cast<Subscription*>(self)->Dispose(); });
    }
    explicit Subscription(Held<Link> link) : _link(std::move(link)) {}
    Subscription(Subscription&&) noexcept = default;
    Subscription& operator=(Subscription&& other) noexcept {
        // The new link is in place before the old one ends, because ending it may run code that reads this
        // subscription.
        Subscription old(std::exchange(_link, std::exchange(other._link, nullptr)));
        return *this;
    }
    ~Subscription() { Dispose(); }

    void Dispose() {
        if (_link) std::exchange(_link, nullptr)->Cut();
    }
    bool IsActive() const { return _link && !_link->IsCut(); }

    // Hands the subscription over to `disposables`, so that it ends with their owner.
    void AddTo(Disposables& disposables) &&;
    // Lets go of the subscription without ending it: it then lasts until its stream ends. Only safe if the
    // subscriber lives as long as the stream. Only streams keep their subscriptions alive: a detached task
    // ends at once, as do the parts of `Combine`, and `OnEnd` never runs its action.
    void Detach() && { _link = nullptr; }

    // Returns a subscription that runs `action` when it ends.
    static Subscription OnEnd(std::function<void()> action);
    // Returns a subscription that ends all `parts` when it ends.
    static Subscription Combine(std::vector<Subscription> parts);

private:
    Held<Link> _link;
};

}  // namespace Engine
