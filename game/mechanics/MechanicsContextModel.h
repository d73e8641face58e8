#pragma once

#include "engine/flow/Operators.h"
#include "engine/flow/Subject.h"
#include "game/mechanics/MechanicsEvents.h"

#include <memory>

namespace Quarro {

// Where the mechanics of a level meet. A switch doesn't know its doors: it tells that it was pulled, and they
// listen. One for each scene that has levels.
class MechanicsContextModel {
public:
    Subject<std::shared_ptr<const IMechanicsEvent>> Events;

    // `context.Publish<ButtonEvent>(*this, index, true)`
    template <class Event, class... Args>
    void Publish(Args&&... args) {
        Events.Next(std::make_shared<const Event>(std::forward<Args>(args)...));
    }
    // Only those of this class or one that extends it; `ISpatialEvent` is one too.
    template <class Event>
    Stream<std::shared_ptr<const Event>> ObserveEvents() const {
        return Events | Select([](const std::shared_ptr<const IMechanicsEvent>& event) {
                   return std::dynamic_pointer_cast<const Event>(event);
               }) |
               Where([](const std::shared_ptr<const Event>& event) { return event != nullptr; });
    }
};

}  // namespace Quarro
