#pragma once

#include "engine/flow/Operators.h"
#include "engine/flow/Subject.h"
#include "game/Namespaces.h"

#include <memory>

namespace Quarro {

// Connects objects that don't know each other: some publish events, others observe the kinds they care about.
template <class Base>
class EventChannel {
public:
    Subject<std::shared_ptr<const Base>> Events;

    // Creates an event from these arguments and sends it: `boosts.Publish<ExplosionBoostEvent>(position)`.
    template <class Event, class... Args>
    void Publish(Args&&... args) {
        Events.Next(std::make_shared<const Event>(std::forward<Args>(args)...));
    }
    // Emits only events of this class and its subclasses. Interfaces such as `ISpatialEvent` work too.
    template <class Event>
    Stream<std::shared_ptr<const Event>> ObserveEvents() const {
        return Events | Select([](const std::shared_ptr<const Base>& event) {
                   return std::dynamic_pointer_cast<const Event>(event);
               }) |
               Where([](const std::shared_ptr<const Event>& event) { return event != nullptr; });
    }
};

}  // namespace Quarro
