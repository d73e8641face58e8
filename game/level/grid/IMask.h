#pragma once

#include "engine/base/Color.h"
#include "engine/flow/Property.h"
#include "engine/flow/Subject.h"
#include "game/level/grid/LevelGrid.h"
#include "game/level/grid/TakenPlaces.h"

#include <optional>

namespace Quarro {

struct BuildMaskCommand {
    // Looked at once, while the mask is built.
    const LevelGrid* Grid = nullptr;
    // Whether something grows on its edges.
    bool BuildDecor = false;
    // If it is known, all around the level is rock too.
    std::optional<Vector2Int> LevelDimensions;
    TakenPlaces Things;
    // Only a few cells of it have changed: the rest looks as before.
    bool IsTouchUp = false;
};

// The dark inside of rock, which lies over its tiles. Ends with whoever holds it.
class IMask {
public:
    virtual ~IMask() = default;

    Property<Engine::Color> Color;
    // Builds all of it anew.
    Subject<BuildMaskCommand> Build;
};

}  // namespace Quarro
