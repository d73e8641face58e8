/*
 * Supplies a capsule shape from a size and the inherited offset; setting a different size replaces
 * the simulated shape, if there is one already.
 */
#include "engine/physics/CapsuleCollider.h"

#include "engine/scene/RegisterComponent.h"

namespace Engine {

REGISTER_COMPONENT(CapsuleCollider);

void CapsuleCollider::Describe(Description<CapsuleCollider>& fields) {
    fields.Include<Collider>().Add("Size", &CapsuleCollider::_size);
}

void CapsuleCollider::SetSize(Vector2 size) {
    if (size == _size) return;
    _size = size;
    UpdateShape();
}

ColliderShape CapsuleCollider::MakeShape() const { return ColliderShape::Capsule(_size, _offset); }

}  // namespace Engine
