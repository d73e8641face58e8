#pragma once

#include "engine/physics/Collider.h"

#include <vector>

namespace Engine {

class PolygonCollider : public ComponentOf<PolygonCollider, Collider> {
public:
    // In either winding order. The outline may be concave, but no side may cross another.
    const std::vector<Vector2>& Points() const { return _points; }
    void SetPoints(std::vector<Vector2> points);

    static void Describe(Description<PolygonCollider>& fields);

protected:
    ColliderShape MakeShape() const override;

private:
    std::vector<Vector2> _points;
};

}  // namespace Engine
