#pragma once

#include "engine/flow/Subject.h"
#include "engine/scene/World.h"

#include <functional>
#include <string>
#include <string_view>
#include <unordered_map>

namespace Engine {

// Requests that scripts can make and players can't, such as going straight to a scene.
class ScriptRequests : public WorldSystem {
public:
    // Adds the requests that every game has: `expect TEXT`, `later SECONDS`, which advances the date, and
    // `shapes`, which switches the `PhysicsDebugView` on or off.
    explicit ScriptRequests(World& world);

    // Gets the text after the verb, and returns false if the request can't be carried out.
    using Handler = std::function<bool(std::string_view argument)>;
    // Add only one handler per verb at a time. When any subscription for a verb ends, the verb is removed.
    Subscription Add(std::string verb, Handler handler);

    // Carries out a request such as "scene MapScene". Returns false if that isn't possible.
    bool Ask(std::string_view request);
    // Sends each request before it is carried out.
    Subject<std::string> Asked;

private:
    std::unordered_map<std::string, Handler> _handlers;
};

}  // namespace Engine
