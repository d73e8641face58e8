#pragma once

#include "engine/physics/Collider.h"
#include "game/level/bodies/CPhysicsBody.h"
#include "game/level/bodies/CPushReceiver.h"

#include <vector>

namespace Quarro {

// Pelko's motion. His states and cutscenes steer him through this. Code that only reads it can take it as
// `IReadOnlyPhysicsContext`.
class PhysicsContext : public Counted {
    // Declared first, because the references below are initialised from them.
    const Held<CPhysicsBody> _body;
    const Held<CPushReceiver> _pushReceiver;
    const std::vector<Ref<Collider>> _colliders;

public:
    PhysicsContext(std::vector<Ref<Collider>> colliders, Held<CPhysicsBody> body,
                   Held<CPushReceiver> pushReceiver);

    // Shared with his body: see `CPhysicsBody`.
    Property<Vector2>& TargetVelocityRelative = _body->TargetVelocityRelative;
    Property<bool>& IsKinematic = _body->IsKinematic;
    Property<AxisFlags>& ManualVelocityControl = _body->ManualVelocityControl;
    const Property<Vector2>& MeasuredVelocityAbsolute = _body->MeasuredVelocityAbsolute;
    const ReadOnlyProperty<Vector2> MeasuredVelocityRelative = _body->MeasuredVelocityRelative;
    const ReadOnlyProperty<Vector2> NormalizedVelocityRelative = _body->NormalizedVelocityRelative;
    // Launches him with this velocity, just before physics next moves. Has no effect along the axes in
    // `ManualVelocityControl`.
    Command<Vector2>& ApplyVelocity = _pushReceiver->ApplyVelocity;

    // His position at the start of the current fixed step.
    Property<Vector2> Position;
    // How far he moved in the previous fixed step.
    Property<Vector2> PositionDelta;
    void UpdatePosition(Vector2 position);
    // Whether something, such as a trampoline, has flung him into the air. Stays true until he falls or
    // stands.
    Property<bool> IsThrown;
    // While false, he passes through everything.
    Property<bool> AreCollisionsEnabled{true};
    // Lets him pass through this collider, or stops doing so.
    void IgnoreCollision(Collider& other, bool isIgnored);

private:
    Disposables _disposables;
};

using IPhysicsContext = PhysicsContext;
using IReadOnlyPhysicsContext = const PhysicsContext;

}  // namespace Quarro
