#pragma once

#include "engine/flow/Subject.h"
#include "engine/scene/World.h"

#include <functional>
#include <string>
#include <string_view>
#include <unordered_map>

namespace Engine {

// What scripts can ask of the game that players can't, such as going straight to a scene.
class ScriptRequests : public WorldSystem {
public:
    // What scripts can ask of every game: to `expect` a state, `later`, `shapes`.
    explicit ScriptRequests(World& world);

    // `answer` gets what follows the verb, and answers false if it can't be done.
    using Answer = std::function<bool(std::string_view rest)>;
    Subscription Add(std::string verb, Answer answer);

    // "scene MapScene". False if nobody can do it.
    bool Ask(std::string_view request);
    // Hears of each before it is done.
    Subject<std::string> Asked;

private:
    std::unordered_map<std::string, Answer> _answers;
};

}  // namespace Engine
