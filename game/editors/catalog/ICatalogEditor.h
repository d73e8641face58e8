#pragma once

#include "engine/base/EnumNames.h"
#include "engine/flow/Task.h"
#include "game/content/records/LevelData.h"

#include <memory>

namespace Quarro {

// What to do with the chosen level; `None` if the list was closed.
NAMED_ENUM(CatalogEditorSelectionEnum, None = 0, Load = 1, Play = 2)

struct CatalogSelectionData {
    CatalogEditorSelectionEnum Type = CatalogEditorSelectionEnum::None;
    // Null if nothing was chosen or the level can't be loaded.
    std::shared_ptr<const LevelData> Data;
};

// Lets the player choose a level from the current catalog, and save levels to it.
class ICatalogEditor {
public:
    using LevelPointer = std::shared_ptr<const LevelData>;
    virtual ~ICatalogEditor() = default;

    // Waits until the player has chosen a level or closed the list. Before calling this again, drop the
    // previous task, or it would receive the new choice too.
    virtual Task<CatalogSelectionData> SelectLevel() = 0;
    // Asks how to save the level, and returns it as the catalog now has it; null if it wasn't saved.
    virtual Task<LevelPointer> Save(LevelPointer level) = 0;
};

}  // namespace Quarro
