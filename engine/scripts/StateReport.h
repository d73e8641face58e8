#pragma once

#include "engine/flow/Subscription.h"
#include "engine/scene/World.h"

#include <functional>
#include <list>
#include <string>

namespace Engine {

// Describes the current state of the game in lines such as "scene MapScene" and "window ShopWindow Opened".
// Scripts wait for these lines, and tests read them.
class StateReport : public WorldSystem {
public:
    // Adds to the end of the report. `describe` returns one or more lines, or an empty text if there is
    // nothing to say.
    Subscription Add(std::function<std::string()> describe);
    std::string Text() const;
    // Whether a line has these words, as whole words: "turns 1" is not in "turns 10". If they begin with
    // "not", returns whether no line has the rest.
    bool Has(const std::string& words) const;

private:
    std::list<std::function<std::string()>> _describers;
};

}  // namespace Engine
