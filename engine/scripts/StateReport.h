#pragma once

#include "engine/flow/Subscription.h"
#include "engine/scene/World.h"

#include <functional>
#include <list>
#include <string>

namespace Engine {

// What the game says of itself, a line for each thing worth asking about: "scene MapScene",
// "window ShopWindow Opened". Scripts wait for these lines and tests read them.
class StateReport : public WorldSystem {
public:
    // `describe` answers one or more lines, or an empty text while there is nothing to say. Lines come in the
    // order in which their writers came.
    Subscription Add(std::function<std::string()> describe);
    std::string Text() const;
    // Whether a line has these words. Whole ones: "turns 1" is not in "turns 10". "not turns 1": no line has
    // them.
    bool Has(const std::string& words) const;

private:
    std::list<std::function<std::string()>> _writers;
};

}  // namespace Engine
