#pragma once

#include "game/app/values/ObjectCell.h"
#include "game/content/objects/Curve.h"

#include <vector>

namespace Quarro {

// The cells that a path leads through, in its order. It is seen from `origin`.
std::vector<ObjectCell> CellsAlong(const Paths::Curve& path, Vector2 origin);

}  // namespace Quarro
