#pragma once

#include "engine/physics/Collider.h"

namespace Engine {

// A rectangle whose shorter sides are rounded into half circles. Use it for anything that walks: a flat
// bottom would get stuck at small bumps in the ground.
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
