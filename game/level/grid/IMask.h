#pragma once

#include "engine/base/Color.h"
#include "engine/flow/Property.h"
#include "engine/flow/Subject.h"
#include "game/level/grid/LevelGrid.h"
#include "game/level/grid/PlacesToKeepClear.h"

#include <optional>

namespace Quarro {

struct BuildMaskCommand {
    // Only read while the mask is being built.
    const LevelGrid* Grid = nullptr;
    // Whether to put decorations on the edges of the rock.
    bool BuildDecor = false;
    // The level's size. If set, everything outside it counts as rock, unless `Grid` says otherwise.
    std::optional<Vector2Int> LevelDimensions;
    Quarro::PlacesToKeepClear PlacesToKeepClear;
    // True if only a few cells have changed. All others must then look as before.
    bool IsAfterEdit = false;
};

// The dark area inside thick rock, drawn over its tiles, and the decorations along the edges of rock.
// Destroying the mask removes both from the scene.
class IMask {
public:
    virtual ~IMask() = default;

    Property<Engine::Color> Color;
    // Rebuilds the whole mask.
    Subject<BuildMaskCommand> Build;
};

}  // namespace Quarro
