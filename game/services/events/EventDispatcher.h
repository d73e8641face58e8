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

// Base of all that the dispatcher delivers.
struct BaseEvent {
    virtual ~BaseEvent() = default;
};

// Brings events to whoever listens for their class, without either knowing the other. For what concerns the
// whole program; models of the game have streams. There is one: `world.System<EventDispatcher>()`.
class EventDispatcher : public WorldSystem {
public:
    explicit EventDispatcher(World& world);

    // Events of exactly this class, until the subscription ends. A scene object may be named as the listener:
    // it hears nothing while it is itself switched off.
    template <class Event>
    Subscription Subscribe(std::function<void(const Event&)> handler, SceneObject* listener = nullptr) {
        return Add(typeid(Event), TypeName<Event>(), listener,
                   [handler = std::move(handler)](const BaseEvent& event) {
                       handler(static_cast<const Event&>(event));
                   });
    }

    // At once, to everyone in the order in which they came. Those who come during the delivery hear it too.
    // `isAsync` only tells the log that the event was queued.
    void Call(const BaseEvent& event, bool isAsync = false);
    // At the end of this frame, or of the next if this one's late updates are over.
    template <class Event>
    void CallAsync(Event event) {
        _queue.push_back(std::make_unique<Event>(std::move(event)));
    }

    // Whether the log hears of every event that somebody gets.
    bool LoggerEnabled = false;

private:
    struct Handler : Link {
        std::string_view EventName;
        std::function<void(const BaseEvent&)> Handle;
        bool HasListener = false;
        Ref<SceneObject> Listener;
    };
    using Queue = std::vector<std::unique_ptr<BaseEvent>>;

    Subscription Add(std::type_index type, std::string_view name, SceneObject* listener,
                     std::function<void(const BaseEvent&)> handle);

    std::unordered_map<std::type_index, std::vector<Held<Handler>>> _handlers;
    int _deliveries = 0;
    Queue _queue;
    Queue _due;
    Disposables _disposables;
};

}  // namespace Corvane::SDK::ExEvent
