/*
 * Moves riders in two ways. A character gets a platform velocity, applied to its target while the
 * motor is active; an object gets a velocity change in each step, with its drag set to 0
 * meanwhile. Both `SetActive` methods ignore a repeated value, so `ConveyorBuilder` may call them
 * in each step, and the destructors can call `SetActive(false)` whether or not the motor is
 * running.
 */
#include "game/mechanics/conveyors/ConveyorMotors.h"

#include "engine/animation/SmoothDamp.h"
#include "engine/flow/Clocks.h"

#include <algorithm>
#include <cmath>

namespace Quarro {

static float VelocityChangeSeconds(const ConveyorTileMechanicsItem& belt, bool isTurning) {
    return isTurning ? belt.DecelerationTime : belt.AccelerationTime;
}

void CharacterConveyorMotor::SetActive(bool isActive) {
    if (isActive == std::exchange(_isActive, isActive)) return;
    _platform.Velocity.Set({});
    if (!isActive) {
        _target->Unapply.Execute(&_platform);
        return;
    }
    _acceleration = 0;
    // Start from the speed the character really has, so that it eases into the belt's speed
    // instead of jumping to it.
    _velocity = _character->PhysicsContext->MeasuredVelocityAbsolute.Value().X;
    _target->Apply.Execute(&_platform);
}

void CharacterConveyorMotor::Tick(const ConveyorTileMechanicsItem& belt, float seconds) {
    constexpr float MinVelocityToTurn = 0.1f;
    float targetVelocity = ToVector2(_character->CharacterContext->LookDirection.Value()).X * belt.Velocity;
    // The product is negative when the signs differ. At a speed of 2 with a target of -3 the
    // character is turning and `DecelerationTime` applies; at 0.05 it is too slow to count as
    // turning.
    bool isTurning = _velocity * targetVelocity < 0 && std::abs(_velocity) > MinVelocityToTurn;
    _velocity =
        SmoothDamp(_velocity, targetVelocity, _acceleration, VelocityChangeSeconds(belt, isTurning), seconds);
    // Pelko's own speed is added to the platform's, so subtract it here.
    _platform.Velocity.Set({_velocity - _character->PhysicsContext->TargetVelocityRelative.Value().X, 0});
}

// The drag is read here, so an active motor on the same body must be destroyed first, or its 0
// would be saved as the original.
MechanicsConveyorMotor::MechanicsConveyorMotor(CPushReceiver& pushReceiver, Rigidbody& body)
    : _pushReceiver(&pushReceiver),
      _body(body),
      _originalDrag(body.Settings().Drag),
      _arrivalTime(Clocks::Current().Now()) {}

void MechanicsConveyorMotor::SetActive(bool isActive) {
    if (isActive != std::exchange(_isActive, isActive) && _body) _body->SetDrag(isActive ? 0 : _originalDrag);
}

void MechanicsConveyorMotor::Tick(const ConveyorTileMechanicsItem& belt, float seconds) {
    constexpr float MinVelocity = 0.4f;
    constexpr float ArrivalSeconds = 0.5f;
    if (!_body) return;
    float velocity = _body->Velocity().X;
    // Time runs from the motor's creation, not from each activation. Within this window a body at
    // rest is moved too, and a velocity of 0 takes the positive direction below.
    bool hasJustArrived = Clocks::Current().Now() - _arrivalTime < ArrivalSeconds;
    if (std::abs(velocity) < MinVelocity && !hasJustArrived) return;
    float targetVelocity = velocity >= 0 ? belt.Velocity : -belt.Velocity;
    // An object that is faster than the belt, or nearly as fast, takes on the belt's speed at once. Slower
    // ones speed up gradually.
    float nextVelocity = targetVelocity;
    if (std::abs(targetVelocity) - std::abs(velocity) >= seconds) {
        // With a belt speed of 2, an acceleration time of 0.5 and a step of 0.02, the gain is
        // 0.08, so a body goes from 1 to 1.08. The `max` prevents a division by zero and caps the
        // gain at the belt's speed.
        float velocityGain = belt.Velocity * seconds / std::max(VelocityChangeSeconds(belt, false), seconds);
        nextVelocity = velocity + (targetVelocity >= velocity ? velocityGain : -velocityGain);
    }
    // The receiver gets the difference from the current velocity, not the new velocity.
    _pushReceiver->ApplyVelocity.Execute({nextVelocity - velocity, 0});
}

}  // namespace Quarro
