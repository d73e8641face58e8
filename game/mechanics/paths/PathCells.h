#pragma once

#include "engine/base/Rect.h"
#include "game/app/values/ObjectCell.h"
#include "game/content/objects/Curve.h"

#include <vector>

namespace Quarro {

// The cells that a path leads through, in its order. It is seen from `origin`.
std::vector<ObjectCell> CellsAlong(const Paths::Curve& path, Vector2 origin);
// All that something covers on its way, given what it covers at (0, 0).
std::vector<ObjectCell> CellsAlong(const Paths::Curve& path, Vector2 origin, const Rect& body);

}  // namespace Quarro
