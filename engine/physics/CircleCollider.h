/*
 * A round collider that stores its radius and hands it over, with the inherited offset, when
 * `MakeShape` is called.
 */
#pragma once

#include "engine/physics/Collider.h"

namespace Engine {

class CircleCollider : public ComponentOf<CircleCollider, Collider> {
public:
    float Radius() const { return _radius; }
    void SetRadius(float radius);

    static void Describe(Description<CircleCollider>& fields);

protected:
    ColliderShape MakeShape() const override;

private:
    float _radius = 0.5f;
};

}  // namespace Engine
