#pragma once

#include "engine/base/Vector2.h"
#include "game/Namespaces.h"

#include <string>

namespace Quarro {
struct BasicObjectData;
}

// Limits for levels and maps. The editors enforce them. In levels and maps that players made, the game
// shortens long names and leaves out objects beyond the limits. Built-in levels with such objects fail to
// load, and so do built-in maps larger than `MaxMapSize`.
namespace Quarro::ContentLimits {

// The largest width and height of a map, in cells. For levels, see `LevelMeta`.
constexpr int MaxMapSize = 100;
// The most objects in a level or on a map: more than players will need, but few enough for the game to run.
constexpr int MaxLevelObjects = 1000;
constexpr int MaxMapObjects = 5000;
// In characters.
constexpr int MaxNameLength = 40;

// Cuts a name off after `MaxNameLength` characters.
std::string ShortenName(std::string name);

// Returns the nearest offset that a point of an object's area or path may have from the object: at most
// `LevelMeta::MaxSize` cells in each direction.
Vector2 ClampToReach(Vector2 offset);
// Throws a `DataError` if a parameter of the object has a point that is further away than that.
void CheckPointDistances(const BasicObjectData& object);

bool IsWithinMapLimits(Vector2 position);

}  // namespace Quarro::ContentLimits
