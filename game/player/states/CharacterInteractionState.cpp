#include "game/player/states/CharacterInteractionState.h"

#include "engine/flow/Clocks.h"

namespace Quarro {

namespace {

// He gives up if he needs more than this many seconds to reach the zone's target.
constexpr float ZoneApproachSeconds = 0.7f;
// How many seconds a zone is ignored after he has failed to reach it.
constexpr float SuspendSeconds = 10;

}  // namespace

void CharacterInteractionState::EnterState() { TakeControl({.Horizontal = true}); }

void CharacterInteractionState::FixedTick(float deltaTime) {
    bool isFirstTick = !std::exchange(_hasBegun, true);
    if (!_zone || (isFirstTick && !_zone->IsInteractive.Value())) {
        NextState = Factory->GetIdle();
        return;
    }
    if (isFirstTick) Begin();
    if (!_hasTarget || Approach(deltaTime)) UseZone();
}

void CharacterInteractionState::Begin() {
    if (!_zone->TargetPoint) return;
    _hasTarget = true;
    _targetX = _zone->TargetPoint->Position().X;
    SetLookDirection(_targetX > Physics->Position.Value().X ? LookDirection::Right : LookDirection::Left);
    _giveUpTime = Clocks::Current().Now() + ZoneApproachSeconds;
}

bool CharacterInteractionState::Approach(float deltaTime) {
    constexpr float MinStep = 0.005f, NearbyDistance = 0.3f;
    // If a closed door or a box stops him close to the target, he uses the zone from there.
    const float distance = std::abs(_targetX - Physics->Position.Value().X);
    const bool isStoppedNearby =
        distance > std::exchange(_previousDistance, distance) - MinStep && distance < NearbyDistance;
    if (Clocks::Current().Now() <= _giveUpTime) return MoveTo(_targetX, deltaTime) || isStoppedNearby;
    Character->InteractiveAgent->SuspendZone(*_zone, SuspendSeconds);
    NextState = Factory->GetIdle();
    return false;
}

void CharacterInteractionState::UseZone() {
    if (_zone->ForceDirection) SetLookDirection(_zone->Direction);
    NextState = Factory->GetIdle();
    _zone->Interact.Execute(Character->InteractiveAgent.Get());
}

}  // namespace Quarro
