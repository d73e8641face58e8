#pragma once

#include "engine/base/Vector3.h"
#include "game/app/tools/Shape.h"
#include "game/app/values/ObjectCell.h"

#include <span>

namespace Engine {
class SceneObject;
}

// How a placed object stands in the grid: what its record and its item make of it together, and which cells
// it fills.
namespace Quarro {

struct BasicObjectData;
struct PlaceableFeatures;

namespace Placement {

// What the record says, as far as the item allows it.
TransformationSettings SettingsOf(const BasicObjectData& data, const PlaceableFeatures& features);

// Mirrors and turns the object. Its scale is left to whoever draws it.
void TransformObject(SceneObject& object, const TransformationSettings& settings);

// Objects further up and to the right lie a little behind.
constexpr Vector3 GridToWorld(Vector2 position) { return {position, (position.X + position.Y) / -1000}; }

// The cells that the outlines of an object at `position` run through, and those they close in. The roots are
// the points around which it is scaled and turned, seen from the object. Main thread only.
std::vector<ObjectCell> GetLinkedCells(Vector2 position, const TransformationSettings& settings,
                                       std::span<const Shape> anchors, Vector2 rotationRoot = {},
                                       Vector2 scaleRoot = {});

// Unless the list has that cell already, in whatever role.
void AddCell(std::vector<ObjectCell>& cells, const ObjectCell& cell);
// The object's own one.
void AddBaseCell(std::vector<ObjectCell>& cells, Vector2 position);

}  // namespace Placement

}  // namespace Quarro
