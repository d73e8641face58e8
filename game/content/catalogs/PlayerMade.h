#pragma once

#include "game/content/catalogs/ILevelCatalog.h"

#include <memory>

namespace Quarro {

// Whether a catalog contains levels that the player makes himself. The game's story has no part in those.
inline bool IsPlayerMade(const std::shared_ptr<ILevelCatalog>& catalog) {
    return catalog && CanWrite(catalog->Options());
}

}  // namespace Quarro
