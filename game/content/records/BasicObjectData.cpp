/*
 * Ties a placed object's fields to the short names in its record, and refuses records whose
 * position or scale is beyond the limits.
 */
#include "game/content/records/BasicObjectData.h"

#include "engine/data/DataError.h"
#include "engine/data/Describe.h"

#include <cmath>

namespace Quarro {

void BasicObjectData::Describe(Description<BasicObjectData>& fields) {
    fields.Add("v", &BasicObjectData::SerializedVersion)
        .Add("i", &BasicObjectData::Id)
        .Add("ii", &BasicObjectData::ItemId)
        .Add("si", &BasicObjectData::SkinId)
        .Add("c", &BasicObjectData::GridPosition)
        .Add("fx", &BasicObjectData::FlipX)
        .Add("fy", &BasicObjectData::FlipY)
        .Add("rot", &BasicObjectData::Rotation)
        .Add("s", &BasicObjectData::Scale)
        .Add("p", &BasicObjectData::Parameters);
}

void BasicObjectData::AfterRead(const Json&) {
    // Written so that NaN is rejected as well.
    auto check = [](std::string_view field, float value, float max) {
        // The limit holds in both directions: 1000 and -1000 pass as coordinates, 1000.5 throws. A
        // negative scale passes too, down to -100.
        if (std::abs(value) <= max) return;
        DataError error(Json(value).ToText() + " is out of range");
        // The error carries the record's own field names, so "c.x" leads to the X of the object's
        // "c".
        error.PrependField(field);
        throw error;
    };
    check("c.x", GridPosition.X, MaxCoordinate);
    check("c.y", GridPosition.Y, MaxCoordinate);
    check("s", Scale, MaxScale);
}

}  // namespace Quarro
