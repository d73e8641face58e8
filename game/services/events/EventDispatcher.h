#pragma once

#include "engine/flow/Disposables.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/World.h"
#include "game/Namespaces.h"

#include <functional>
#include <memory>
#include <typeindex>
#include <unordered_map>
#include <vector>

namespace Corvane::SDK::ExEvent {

// Base of all events that the dispatcher delivers.
struct BaseEvent {
    virtual ~BaseEvent() = default;
};

// Delivers events by class, so that senders and subscribers needn't know each other. Use it for events that
// concern the whole program; the game's models have streams instead. The only dispatcher is
// `world.System<EventDispatcher>()`.
class EventDispatcher : public WorldSystem {
public:
    explicit EventDispatcher(World& world);

    // Subscribes to events of exactly this class. If there is a `listener`, the handler is only called while
    // that object exists and is itself switched on; its parents don't matter.
    template <class Event>
    Subscription Subscribe(std::function<void(const Event&)> handler, SceneObject* listener = nullptr) {
        return Add(typeid(Event), TypeName<Event>(), listener,
                   [handler = std::move(handler)](const BaseEvent& event) {
                       handler(static_cast<const Event&>(event));
                   });
    }

    // Delivers the event at once, in the order of subscription. Handlers added during the delivery receive it
    // too. `isAsync` only tells the log that the event was queued.
    void Call(const BaseEvent& event, bool isAsync = false);
    // Delivers the event at the end of this frame. If this frame's late updates are already over, delivers it
    // at the end of the next frame.
    template <class Event>
    void CallAsync(Event event) {
        _queue.push_back(std::make_unique<Event>(std::move(event)));
    }

    // Whether to log every event that is delivered.
    bool LoggerEnabled = false;

private:
    struct Handler : Link {
        std::string_view EventName;
        std::function<void(const BaseEvent&)> Handle;
        bool HadListener = false;
        Ref<SceneObject> Listener;
    };
    using Queue = std::vector<std::unique_ptr<BaseEvent>>;

    Subscription Add(std::type_index type, std::string_view name, SceneObject* listener,
                     std::function<void(const BaseEvent&)> handle);

    std::unordered_map<std::type_index, std::vector<Held<Handler>>> _handlers;
    int _callDepth = 0;
    Queue _queue;
    // The events to deliver at the end of this frame. Moved here from `_queue` after the late updates.
    Queue _dueEvents;
    Disposables _disposables;
};

}  // namespace Corvane::SDK::ExEvent
