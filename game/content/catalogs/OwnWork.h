#pragma once

#include "game/content/catalogs/ILevelCatalog.h"

#include <memory>

namespace Quarro {

// The player has made what lies there: the game's story has no part in it, nor it in the story.
inline bool IsOwnWork(const std::shared_ptr<ILevelCatalog>& catalog) {
    return catalog && CanWrite(catalog->Options());
}

}  // namespace Quarro
