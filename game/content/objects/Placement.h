#pragma once

#include "engine/base/Vector3.h"
#include "game/app/tools/Shape.h"
#include "game/app/values/ObjectCell.h"

#include <span>

namespace Engine {
class SceneObject;
}

// Functions for placing an object: its settings, its position in the world, and its grid cells.
namespace Quarro {

struct BasicObjectData;
struct PlaceableFeatures;

namespace Placement {

// Returns the record's settings, as far as the item allows them.
TransformationSettings AllowedSettings(const BasicObjectData& data, const PlaceableFeatures& features);

// Mirrors and rotates the object. Ignores `Scale`, and replaces any scale that the object had.
void TransformObject(SceneObject& object, const TransformationSettings& settings);

// Objects further up or to the right get a slightly smaller z, so they cover others with the same sorting
// order.
constexpr Vector3 GridToWorld(Vector2 position) { return {position, (position.X + position.Y) / -1000}; }

// Returns the cells that the object is attached to: all that its `anchors` (outlines relative to `position`)
// cross or enclose. The pivots, also relative to `position`, are the points around which the object is
// rotated and scaled. Main thread only.
std::vector<ObjectCell> GetLinkedCells(Vector2 position, const TransformationSettings& settings,
                                       std::span<const Shape> anchors, Vector2 rotationPivot = {},
                                       Vector2 scalePivot = {});

// Adds a cell, unless the list already has one at the same position.
void AddCell(std::vector<ObjectCell>& cells, const ObjectCell& cell);
// Adds the cell that contains `position`, as the base cell of the object placed there.
void AddBaseCell(std::vector<ObjectCell>& cells, Vector2 position);

}  // namespace Placement

}  // namespace Quarro
