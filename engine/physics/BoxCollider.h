#pragma once

#include "engine/physics/Collider.h"

namespace Engine {

class BoxCollider : public ComponentOf<BoxCollider, Collider> {
public:
    Vector2 Size() const { return _size; }
    void SetSize(Vector2 size);

    static void Describe(Description<BoxCollider>& fields);

protected:
    ColliderShape MakeShape() const override;

private:
    Vector2 _size{1, 1};
    // How far the rounded edges reach beyond the size.
    float _edgeRadius = 0;
};

}  // namespace Engine
