/*
 * Connects an object's contracts to its rigidbody. The measured velocity flows in during the
 * pre-fixed pass, while mass, kinematic state, pushes and bounces are held back until the
 * post-fixed pass. Velocity changes go through the two virtual methods, so a subclass decides how
 * they reach the rigidbody.
 */
#include "game/level/bodies/PhysicsBody.h"

#include "engine/data/Describe.h"
#include "engine/scene/RefField.h"
#include "game/app/App.h"

namespace Quarro {

void PhysicsBody::Describe(Description<PhysicsBody>& fields) {
    fields.Add("MainRigidBody", &PhysicsBody::MainRigidBody);
}

void PhysicsBody::OnCreated() {
    // The callbacks below use this reference without a check, so it has to be filled in first.
    if (!MainRigidBody) MainRigidBody = Object().Need<Rigidbody>();
    // `Body()` and `PlatformTarget()` dereference these contracts. A subclass that overrides
    // `OnCreated` must therefore call this one before it uses them.
    _body = CPhysicsBody::GetOrCreate(*this);
    _pushReceiver = CPushReceiver::GetOrCreate(*this);
    _bouncingBody = CBouncingBody::GetOrCreate(*this);
    _platformTarget = CDynamicPlatformTarget::GetOrCreate(*this);
    _body->AddTo(UntilDestroyed);
    _pushReceiver->AddTo(UntilDestroyed);
    _bouncingBody->AddTo(UntilDestroyed);
    _platformTarget->AddTo(UntilDestroyed);

    _platformTarget->PlatformVelocity
        .Subscribe([this](Vector2 velocity) { _body->InheritedVelocity.Set(velocity); })
        .AddTo(UntilDestroyed);
    App::PreFixedScheduler()
        .Subscribe([this] { _body->MeasuredVelocityAbsolute.Set(MainRigidBody->Velocity()); })
        .AddTo(UntilDestroyed);

    App::Pass& writePass = App::PostFixedScheduler();
    (_body->IsKinematic | ObserveOn(writePass))
        .Subscribe([this](bool isKinematic) { MainRigidBody->SetKinematic(isKinematic); })
        .AddTo(UntilDestroyed);
    (_body->Mass | ObserveOn(writePass))
        .Subscribe([this](float mass) { MainRigidBody->SetMass(mass); })
        .AddTo(UntilDestroyed);
    (_pushReceiver->ApplyVelocity | ObserveOn(writePass))
        .Subscribe([this](Vector2 velocity) { ApplyVelocity(velocity); })
        .AddTo(UntilDestroyed);

    // Only the vertical part of the relative velocity reaches the bouncing contract, so sideways
    // motion plays no part in a bounce.
    _bouncingBody->Configure(_body->MeasuredVelocityRelative |
                             Select([](Vector2 velocity) { return velocity.Y; }));
    (_bouncingBody->Bounce | ObserveOn(writePass))
        .Subscribe([this](float velocity) {
            // A bounce of 5 arrives as (0, 5).
            ApplyVelocity({0, velocity});
        })
        .AddTo(UntilDestroyed);
    writePass.Subscribe([this] { WriteVelocity(); }).AddTo(UntilDestroyed);
}

}  // namespace Quarro
