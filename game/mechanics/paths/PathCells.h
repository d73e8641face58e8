#pragma once

#include "engine/base/Rect.h"
#include "game/app/values/ObjectCell.h"
#include "game/content/objects/Curve.h"

#include <vector>

namespace Quarro {

// Returns the cells that a path leads through, in order. The path is relative to `origin`.
std::vector<ObjectCell> CellsAlong(const Paths::Curve& path, Vector2 origin);
// Returns all cells that an object covers as it follows the path. `body` is the area it covers at (0, 0).
std::vector<ObjectCell> CellsAlong(const Paths::Curve& path, Vector2 origin, const Rect& body);

}  // namespace Quarro
