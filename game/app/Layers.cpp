#include "engine/scene/LayerNames.h"

#include <utility>

// The layers that templates refer to by name.
static const bool areLayersNamed = [] {
    for (auto [layer, name] : {std::pair{5, "UI"},
                               {8, "World"},
                               {9, "Interactive"},
                               {10, "InteractiveBack"},
                               {11, "Character"},
                               {12, "NonInteractive"}}) {
        Engine::LayerNames::Set(layer, name);
    }
    return true;
}();
