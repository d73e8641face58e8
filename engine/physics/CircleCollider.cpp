/*
 * Supplies a circle shape from a radius and the inherited offset; `SetRadius` rebuilds the
 * simulated shape only if the value really differs.
 */
#include "engine/physics/CircleCollider.h"

#include "engine/scene/RegisterComponent.h"

namespace Engine {

REGISTER_COMPONENT(CircleCollider);

void CircleCollider::Describe(Description<CircleCollider>& fields) {
    fields.Include<Collider>().Add("Radius", &CircleCollider::_radius);
}

void CircleCollider::SetRadius(float radius) {
    if (radius == _radius) return;
    _radius = radius;
    UpdateShape();
}

ColliderShape CircleCollider::MakeShape() const { return ColliderShape::Circle(_radius, _offset); }

}  // namespace Engine
