#pragma once

#include "game/content/catalogs/ILevelCatalog.h"

#include <memory>

namespace Quarro {

// Whether a catalog is the player's own work, which is kept apart from the game's story.
inline bool IsOwnWork(const std::shared_ptr<ILevelCatalog>& catalog) {
    return catalog && CanWrite(catalog->Options());
}

}  // namespace Quarro
