#pragma once

#include "engine/flow/Subject.h"
#include "engine/scene/World.h"

#include <functional>
#include <string>
#include <string_view>
#include <unordered_map>

namespace Engine {

// Requests that scripts can make and players can't. A request is a name, often with an argument after it:
// "scene MapScene".
class ScriptRequests : public WorldSystem {
public:
    // Adds the requests that every game has:
    //   expect TEXT      fails unless a line of the `StateReport` has these words
    //   later SECONDS    advances the date
    //   shapes           switches the `PhysicsDebugView` on or off
    explicit ScriptRequests(World& world);

    // Returns false if the request can't be carried out.
    using Handler = std::function<bool(std::string_view argument)>;
    // Handles the requests of this name until the subscription ends. Add only one handler per name at a time.
    Subscription Add(std::string name, Handler handler);

    // Carries out a request such as "scene MapScene". Returns false if that isn't possible.
    bool Ask(std::string_view request);
    // Sends each request before it is carried out.
    Subject<std::string> Asked;

private:
    std::unordered_map<std::string, Handler> _handlers;
};

}  // namespace Engine
