#pragma once

#include "engine/data/Description.h"
#include "engine/physics/Physics.h"
#include "engine/scene/ComponentType.h"

namespace Engine {

class Rigidbody;

// Gives an object a shape that others touch. It belongs to the nearest body at or above its object, or stands
// still in the world if there is none; either way it follows its object, scaled and mirrored like it.
class Collider : public ComponentOf<Collider> {
public:
    const ColliderSettings& Settings() const { return _settings; }
    void SetSettings(const ColliderSettings& settings);
    bool IsTrigger() const { return _settings.IsTrigger; }
    void SetTrigger(bool isTrigger);
    Vector2 Offset() const { return _offset; }
    void SetOffset(Vector2 offset);

    // Null if it stands still in the world.
    Rigidbody* Body() const;
    // The upright rectangle around it, also while it is switched off.
    Rect Bounds();
    // The point itself if it lies in the shape, also while that is switched off.
    Vector2 NearestPoint(Vector2 point);
    bool Contains(Vector2 point);
    // From now on the two pass through each other, or no longer do.
    void Ignore(Collider& other, bool isIgnored = true);

    // The simulation's side of it. Only for an object that is in a world.
    SimCollider& Sim();
    // Looks for its body again.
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
    // Whether the simulation's body is its own, since no `Rigidbody` carries it.
    bool _standsAlone = false;
};

}  // namespace Engine
