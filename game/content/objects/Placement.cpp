/*
 * Works out how a placed object is transformed and which grid cells it is linked to.
 * `AllowedSettings` filters the record's settings by the item's features, and both
 * `TransformObject` and `GetLinkedCells` take such settings. For the cells, each anchor is
 * transformed, its outline is sampled point by point, and the enclosed cells are filled in before
 * the result joins the common list.
 */
#include "game/content/objects/Placement.h"

#include "engine/scene/SceneObject.h"
#include "game/app/tools/CellUtils.h"
#include "game/content/items/PlaceableItem.h"
#include "game/content/records/BasicObjectData.h"

#include <algorithm>

namespace Quarro::Placement {

namespace {

constexpr float SampleStep = 0.1f;

// The end point may be missed: a length of 0.25 is sampled at about 0, 0.1 and 0.2. In a closed
// outline this does no harm, since the next edge starts with that point.
void AddCellsOnLine(std::vector<ObjectCell>& cells, Vector2 from, Vector2 to) {
    float length = Distance(from, to);
    Vector2 direction = (to - from).Normalized();
    for (float distance = 0; distance <= length; distance += SampleStep)
        AddCell(cells, ObjectCell(ObjectCellEnum::Linked, from + direction * distance));
}

// Whether the cells along the outline may enclose others. That takes at least three cells each way.
bool CanHaveHole(const std::vector<Vector2>& outline, Vector2 position) {
    // Needs at least one point. The corners are enough to find the extent, as straight edges never
    // reach beyond them.
    ObjectCell min(ObjectCellEnum::None, position + outline[0]), max = min;
    for (Vector2 point : outline) {
        ObjectCell cell(ObjectCellEnum::None, position + point);
        min = {ObjectCellEnum::None, std::min(min.X, cell.X), std::min(min.Y, cell.Y)};
        max = {ObjectCellEnum::None, std::max(max.X, cell.X), std::max(max.Y, cell.Y)};
    }
    // Cells 4 to 6 differ by 2 and make three cells. With only two cells in either direction, none
    // can lie inside the outline.
    return max.X - min.X >= 2 && max.Y - min.Y >= 2;
}

}  // namespace

TransformationSettings AllowedSettings(const BasicObjectData& data, const PlaceableFeatures& features) {
    // A setting that the item doesn't allow gets its neutral value. A stored scale of 0 also
    // becomes 1, as it would shrink the outline to a point.
    return {.FlipX = features.FlippableX && data.FlipX,
            .FlipY = features.FlippableY && data.FlipY,
            .Rotation = features.EnableRotate ? data.Rotation : 0,
            .Scale = features.EnableScale && data.Scale != 0 ? data.Scale : 1,
            .SkinId = data.SkinId};
}

void TransformObject(SceneObject& object, const TransformationSettings& settings) {
    object.SetLocalScale({settings.FlipX ? -1.0f : 1.0f, settings.FlipY ? -1.0f : 1.0f});
    object.SetLocalRotation(static_cast<float>(settings.Rotation));
}

std::vector<ObjectCell> GetLinkedCells(Vector2 position, const TransformationSettings& settings,
                                       std::span<const Shape> anchors, Vector2 rotationPivot,
                                       Vector2 scalePivot) {
    // Static, so that later calls reuse its memory.
    static std::vector<ObjectCell> coveredCells;
    std::vector<ObjectCell> linkedCells;
    for (const Shape& anchor : anchors) {
        if (anchor.Points.empty()) continue;
        // Cleared for each anchor, so that holes are filled within one outline and never between
        // two separate ones.
        coveredCells.clear();
        const std::vector<Vector2> outline = Transform(anchor, settings, rotationPivot, scalePivot).Points;
        // The remainder closes the outline: with four points, the last edge runs from point 3 back
        // to point 0.
        for (std::size_t i = 0; i < outline.size(); ++i)
            AddCellsOnLine(coveredCells, position + outline[i], position + outline[(i + 1) % outline.size()]);
        if (CanHaveHole(outline, position)) Utils::CellUtils::FillHoles(coveredCells);
        for (const ObjectCell& cell : coveredCells) AddCell(linkedCells, cell);
    }
    return linkedCells;
}

void AddCell(std::vector<ObjectCell>& cells, const ObjectCell& cell) {
    // An earlier entry wins over an equal later one, and the list keeps the order in which cells
    // were added.
    if (std::ranges::find(cells, cell) == cells.end()) cells.push_back(cell);
}

void AddBaseCell(std::vector<ObjectCell>& cells, Vector2 position) {
    AddCell(cells, ObjectCell(ObjectCellEnum::Base, position));
}

}  // namespace Quarro::Placement
