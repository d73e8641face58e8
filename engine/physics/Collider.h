#pragma once

#include "engine/data/Description.h"
#include "engine/physics/Physics.h"
#include "engine/scene/ComponentType.h"

namespace Engine {

class Rigidbody;

// Gives an object a shape that others can touch. It belongs to the nearest body at or above its object, or is
// static if there is none; either way it follows its object, including its scale and mirroring.
class Collider : public ComponentOf<Collider> {
public:
    const ColliderSettings& Settings() const { return _settings; }
    void SetSettings(const ColliderSettings& settings);
    bool IsTrigger() const { return _settings.IsTrigger; }
    void SetTrigger(bool isTrigger);
    Vector2 Offset() const { return _offset; }
    void SetOffset(Vector2 offset);

    // Null if no body carries it.
    Rigidbody* Body() const;
    // Its bounding box, even while it is disabled.
    Rect Bounds();
    // Returns the point itself if it lies in the shape. Works even while the collider is disabled.
    Vector2 NearestPoint(Vector2 point);
    bool Contains(Vector2 point);
    // Makes the two pass through each other from now on, or stop doing so.
    void Ignore(Collider& other, bool isIgnored = true);

    // Its counterpart in the simulation. Only for an object that is in a world.
    SimCollider& Sim();
    // Attaches it to the body that its object belongs to now.
    void Attach();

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
    void ShapeChanged();

    Vector2 _offset;

private:
    Matrix BodyFrame() const;
    void Detach();

    ColliderSettings _settings;
    SimCollider* _sim = nullptr;
    Physics* _physics = nullptr;
    // Whether it has a simulated body of its own, because no `Rigidbody` carries it.
    bool _standsAlone = false;
};

}  // namespace Engine
