#pragma once

#include "game/content/catalogs/ILevelCatalog.h"

#include <memory>

namespace Quarro {

// Whether a catalog contains levels that the player makes himself. Such levels are played without the game's
// story.
inline bool IsPlayerMade(const std::shared_ptr<ILevelCatalog>& catalog) {
    return catalog && CanWrite(catalog->Options());
}

}  // namespace Quarro
