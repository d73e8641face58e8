/*
 * Gives a collider the outline set in `SetPoints`. The points are stored before `UpdateShape` is
 * called, since `MakeShape` reads them from the field.
 */
#include "engine/physics/PolygonCollider.h"

#include "engine/scene/RegisterComponent.h"

namespace Engine {

REGISTER_COMPONENT(PolygonCollider);

void PolygonCollider::Describe(Description<PolygonCollider>& fields) {
    fields.Include<Collider>().Add("Points", &PolygonCollider::_points);
}

void PolygonCollider::SetPoints(std::vector<Vector2> points) {
    _points = std::move(points);
    UpdateShape();
}

ColliderShape PolygonCollider::MakeShape() const { return ColliderShape::Polygon(_points, _offset); }

}  // namespace Engine
