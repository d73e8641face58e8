/*
 * Answers requests by their first word: `Ask` finds the handler of that name and passes it the
 * rest of the text. The constructor adds the built-in handlers; `Add` registers more, each until
 * its `Subscription` ends.
 */
#include "engine/scripts/ScriptRequests.h"

#include "engine/run/PhysicsDebugView.h"
#include "engine/scene/Loop.h"
#include "engine/scripts/StateReport.h"

#include <cstdlib>

namespace Engine {

ScriptRequests::ScriptRequests(World& world) {
    _handlers["expect"] = [&world](std::string_view words) {
        return world.System<StateReport>().Has(std::string(words));
    };
    _handlers["later"] = [&world](std::string_view seconds) {
        return world.GetLoop().TryAdvanceDate(std::atof(std::string(seconds).c_str()));
    };
    _handlers["shapes"] = [&world](std::string_view) {
        auto& debugView = world.System<PhysicsDebugView>();
        debugView.SetOn(!debugView.IsOn());
        return true;
    };
}

Subscription ScriptRequests::Add(std::string name, Handler handler) {
    _handlers[name] = std::move(handler);
    // Captures `this`, so the `Subscription` must end before this object is destroyed.
    return Subscription::OnEnd([this, name = std::move(name)] { _handlers.erase(name); });
}

bool ScriptRequests::Ask(std::string_view request) {
    // Comes before the lookup, so `Asked` also reports requests that have no handler.
    Asked.Next(std::string(request));
    std::size_t end = request.find(' ');
    auto found = _handlers.find(std::string(request.substr(0, end)));
    if (found == _handlers.end()) return false;
    return found->second(end == std::string_view::npos ? std::string_view() : request.substr(end + 1));
}

}  // namespace Engine
