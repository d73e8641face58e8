#pragma once

#include "engine/base/Vector2.h"
#include "game/Namespaces.h"

#include <string>

namespace Quarro {
struct BasicObjectData;
}

// How much there may be in levels and maps. The editors offer no more. Drawings that want more are refused;
// of the players' files only what lies beyond is left out.
namespace Quarro::ContentLimits {

// Cells each way. That of levels stands in `LevelMeta`.
constexpr int MaxMapSize = 100;
// Nobody who makes one meets these: a game with so many things still goes on.
constexpr int MaxLevelThings = 1000;
constexpr int MaxMapThings = 5000;
// Characters.
constexpr int MaxName = 40;

std::string WithoutExcess(std::string name);

// What belongs to a thing, such as its area or its path, lies no further from it than the largest level is
// wide.
Vector2 WithinReach(Vector2 fromThing);
// Throws a `DataError` if the thing says otherwise.
void CheckReach(const BasicObjectData& thing);

bool IsOnMap(Vector2 place);

}  // namespace Quarro::ContentLimits
