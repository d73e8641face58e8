#pragma once

#include "engine/data/Description.h"
#include "engine/physics/Physics.h"
#include "engine/scene/ComponentType.h"

namespace Engine {

class Rigidbody;

// A shape that other colliders can touch. It belongs to the nearest `Rigidbody` on its object or an ancestor;
// without one, it is static. Either way, it moves, scales and mirrors with its object.
class Collider : public ComponentOf<Collider> {
public:
    const ColliderSettings& Settings() const { return _settings; }
    void SetSettings(const ColliderSettings& settings);
    bool IsTrigger() const { return _settings.IsTrigger; }
    void SetTrigger(bool isTrigger);
    Vector2 Offset() const { return _offset; }
    void SetOffset(Vector2 offset);

    // Null if no `Rigidbody` carries the collider.
    Rigidbody* Body() const;
    // The bounding box in the world. Works even while the collider is disabled.
    Rect Bounds();
    // Returns the point of the shape that is nearest to `point`, which is `point` itself if it lies inside.
    // Works even while the collider is disabled.
    Vector2 NearestPoint(Vector2 point);
    bool Contains(Vector2 point);
    // Lets the two colliders pass through each other without reporting a touch, even if one is a trigger. If
    // `isIgnored` is false, they touch again.
    void Ignore(Collider& other, bool isIgnored = true);

    // The collider's counterpart in the simulation, created on the first call. Throws if the object isn't in
    // a world.
    SimCollider& Sim();
    // Attaches the collider to the nearest `Rigidbody` on its object or an ancestor, if that has changed.
    void AttachToNearestBody();

    static void Describe(Description<Collider>& fields);

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnDestroyed() override;
    void OnTransformChanged() override;
    void OnParentChanged() override;
    void OnLayerChanged() override;

protected:
    virtual ColliderShape MakeShape() const = 0;
    void UpdateShape();

    Vector2 _offset;

private:
    Matrix BodyObjectPose() const;
    void RemoveFromPhysics();

    ColliderSettings _settings;
    SimCollider* _sim = nullptr;
    Physics* _physics = nullptr;
    // Whether the collider has a static simulated body of its own, because no `Rigidbody` carries it.
    bool _hasOwnBody = false;
};

}  // namespace Engine
