/*
 * Keeps handlers in lists by event class and runs them when an event is sent. `Call` delivers at
 * once. A queued event waits in `_queue`, moves to `_dueEvents` in the late frame and reaches the
 * same `Call` at the end of the frame.
 */
#include "game/services/events/EventDispatcher.h"

#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/scene/Loop.h"

#include <utility>

namespace Corvane::SDK::ExEvent {

EventDispatcher::EventDispatcher(World& world) {
    Loop& loop = world.GetLoop();
    loop.LateFrame
        .Subscribe([this] { std::ranges::move(std::exchange(_queue, {}), std::back_inserter(_dueEvents)); })
        .AddTo(_disposables);
    loop.EndOfFrame
        .Subscribe([this] {
            // An event that a handler queues during this loop lands in `_queue`, so it waits for
            // the next frame and can't prolong the loop.
            for (const auto& event : std::exchange(_dueEvents, {})) Call(*event, true);
        })
        .AddTo(_disposables);
}

Subscription EventDispatcher::Add(std::type_index type, std::string_view name, SceneObject* listener,
                                  std::function<void(const BaseEvent&)> handle) {
    auto handler = MakeHeld<Handler>();
    handler->EventName = name;
    handler->Handle = std::move(handle);
    // Tells a handler that never had a listener from one whose listener is gone: `Listener` is
    // null in both cases.
    handler->HadListener = listener;
    handler->Listener = listener;
    _handlers[type].push_back(handler);
    return Subscription(Held<Link>(handler));
}

void EventDispatcher::Call(const BaseEvent& event, bool isAsync) {
    auto found = _handlers.find(typeid(event));
    if (found == _handlers.end()) return;
    std::vector<Held<Handler>>& handlers = found->second;
    ++_callDepth;
    for (std::size_t i = 0; i < handlers.size(); ++i) {
        // The index and the copied handle matter because a handler may subscribe to the same
        // class, which can reallocate the vector.
        Held<Handler> handler = handlers[i];
        if (handler->HadListener && !handler->Listener) handler->Cut();
        if (handler->IsCut() || (handler->Listener && !handler->Listener->IsActiveSelf())) continue;
        if (LoggerEnabled) {
            Log::Info(Format("Event {0} Fired to {1} async: {2}", handler->EventName,
                             handler->Listener ? handler->Listener->Name() : "a function", isAsync));
        }
        // An exception that left the loop would skip the remaining handlers and the decrement of
        // `_callDepth`, so cut handlers would no longer be removed.
        try {
            handler->Handle(event);
        } catch (...) {
            Log::Exception(
                Format("Exception while performing Event :{0} async: {1}", handler->EventName, isAsync),
                std::current_exception());
        }
    }
    // Handlers can send events too. Only the outermost call may remove handlers: the inner ones return to a
    // loop over the same list.
    if (--_callDepth == 0) std::erase_if(handlers, [](const auto& handler) { return handler->IsCut(); });
}

}  // namespace Corvane::SDK::ExEvent
