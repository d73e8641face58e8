#pragma once

#include "engine/physics/Collider.h"

namespace Engine {

// Round at the ends of its longer side. Anything that walks should have one: a flat bottom catches on tiles.
class CapsuleCollider : public ComponentOf<CapsuleCollider, Collider> {
public:
    Vector2 Size() const { return _size; }
    void SetSize(Vector2 size);

    static void Describe(Description<CapsuleCollider>& fields);

protected:
    ColliderShape MakeShape() const override;

private:
    Vector2 _size{0.5f, 1};
};

}  // namespace Engine
