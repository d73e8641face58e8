#pragma once

#include "engine/flow/Link.h"
#include "engine/flow/RunningFields.h"

#include <functional>
#include <vector>

namespace Engine {

class Disposables;

// Owns something that is running, and cuts it when dropped or replaced.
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

    // Hands it over to `disposables`, so that it ends with their owner.
    void AddTo(Disposables& disposables) &&;
    // Lets it run until its source ends. Only for a source that ends with the subscriber.
    void Detach() && { _link = nullptr; }

    // Runs an action when it is cut.
    static Subscription Of(std::function<void()> action);
    // Cuts all of them together.
    static Subscription Of(std::vector<Subscription> parts);

private:
    Held<Link> _link;
};

}  // namespace Engine
