/*
 * Keeps a box's size and edge radius and makes a `ColliderShape` from them; a new size goes
 * through `UpdateShape`, while an equal one causes no rebuild.
 */
#include "engine/physics/BoxCollider.h"

#include "engine/scene/RegisterComponent.h"

namespace Engine {

REGISTER_COMPONENT(BoxCollider);

void BoxCollider::Describe(Description<BoxCollider>& fields) {
    fields.Include<Collider>().Add("Size", &BoxCollider::_size).Add("EdgeRadius", &BoxCollider::_edgeRadius);
}

void BoxCollider::SetSize(Vector2 size) {
    if (size == _size) return;
    _size = size;
    UpdateShape();
}

ColliderShape BoxCollider::MakeShape() const { return ColliderShape::Box(_size, _offset, _edgeRadius); }

}  // namespace Engine
