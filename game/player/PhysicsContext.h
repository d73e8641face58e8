#pragma once

#include "engine/physics/Collider.h"
#include "game/level/bodies/CPhysicsBody.h"
#include "game/level/bodies/CPushReceiver.h"

#include <vector>

namespace Quarro {

// How Pelko moves. His states steer him here; others read.
class PhysicsContext : public Counted {
    const Held<CPhysicsBody> _body;
    const Held<CPushReceiver> _pushReceiver;
    const std::vector<Ref<Collider>> _colliders;

public:
    PhysicsContext(std::vector<Ref<Collider>> colliders, Held<CPhysicsBody> body,
                   Held<CPushReceiver> pushReceiver);

    // His body's own: see `CPhysicsBody`.
    Property<Vector2>& TargetVelocityRelative = _body->TargetVelocityRelative;
    Property<bool>& IsKinematic = _body->IsKinematic;
    Property<AxisFlags>& ManualVelocityControl = _body->ManualVelocityControl;
    const Property<Vector2>& MeasuredVelocityAbsolute = _body->MeasuredVelocityAbsolute;
    const ReadOnlyProperty<Vector2> MeasuredVelocityRelative = _body->MeasuredVelocityRelative;
    const ReadOnlyProperty<Vector2> NormalizedVelocityRelative = _body->NormalizedVelocityRelative;
    // Throws him, at the end of the present or next fixed step.
    Command<Vector2>& ApplyVelocity = _pushReceiver->ApplyVelocity;

    // As of the present fixed step, and how far he came in the last one.
    Property<Vector2> Position;
    Property<Vector2> PositionDelta;
    void Measure(Vector2 position);
    // A trampoline has thrown him up, and he neither falls nor stands yet.
    Property<bool> IsThrown;
    // Off: he passes through everything.
    Property<bool> AreCollisionsEnabled{true};
    // Lets him pass through this one, or no longer.
    void IgnoreCollision(Collider& other, bool isIgnored);

private:
    Disposables _disposables;
};

using IPhysicsContext = PhysicsContext;
using IReadOnlyPhysicsContext = const PhysicsContext;

}  // namespace Quarro
