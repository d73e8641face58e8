#pragma once

#include "engine/base/Vector3.h"
#include "game/app/tools/Shape.h"
#include "game/app/values/ObjectCell.h"

#include <span>

namespace Engine {
class SceneObject;
}

// How an object is placed in the grid, according to its record and its item, and which cells it fills.
namespace Quarro {

struct BasicObjectData;
struct PlaceableFeatures;

namespace Placement {

// The record's settings, as far as the item allows them.
TransformationSettings SettingsOf(const BasicObjectData& data, const PlaceableFeatures& features);

// Mirrors and rotates the object, but doesn't scale it.
void TransformObject(SceneObject& object, const TransformationSettings& settings);

// Objects further up or to the right get a slightly smaller z, so they cover others in the same layer.
constexpr Vector3 GridToWorld(Vector2 position) { return {position, (position.X + position.Y) / -1000}; }

// The cells that the outlines of an object at `position` run through or enclose. The roots are the points
// around which it is scaled and rotated, relative to the object. Main thread only.
std::vector<ObjectCell> GetLinkedCells(Vector2 position, const TransformationSettings& settings,
                                       std::span<const Shape> anchors, Vector2 rotationRoot = {},
                                       Vector2 scaleRoot = {});

// Adds a cell unless the list already has it, in any role.
void AddCell(std::vector<ObjectCell>& cells, const ObjectCell& cell);
// Adds the object's own cell.
void AddBaseCell(std::vector<ObjectCell>& cells, Vector2 position);

}  // namespace Placement

}  // namespace Quarro
