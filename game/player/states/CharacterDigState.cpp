#include "game/player/states/CharacterDigState.h"

#include "engine/flow/Clocks.h"
#include "engine/physics/Collider.h"

namespace Quarro {

namespace {

// He gives up if he needs more than this many seconds to reach the middle of the tile.
constexpr float TileApproachSeconds = 0.5f;
// How many seconds longer than the dig itself he may take to move into the tile's cell.
constexpr float ExtraMoveSeconds = 0.2f;
// A jump pressed up to this many seconds before the end of a dig isn't lost: Pelko jumps once he is through.
constexpr float JumpBufferSeconds = 0.3f;
// The speed at which he leans against the tile before he digs, in cells per second.
constexpr float LeanVelocity = 0.05f;
// He is all the way inside the tile's cell after moving this many cells.
constexpr float FullMoveDistance = 0.98f;

DirectionEnum SingleDirection(DirectionEnum direction) {
    if (Contains(direction, DirectionEnum::Left)) return DirectionEnum::Left;
    return Contains(direction, DirectionEnum::Right) ? DirectionEnum::Right : DirectionEnum::Down;
}

}  // namespace

CharacterDigState::CharacterDigState(const CharacterPhysicsSettings& settings, CTile& tile,
                                     DirectionEnum direction, bool skipDelay)
    : CharacterBaseState(settings),
      _tile(&tile),
      _direction(SingleDirection(direction)),
      _delay(skipDelay     ? 0
             : IsSideDig() ? settings.DigSettings->SidePreparationDelay
                           : settings.DigSettings->DigPreparationDelay) {}

void CharacterDigState::EnterState() {
    TakeControl({.Horizontal = true, .Vertical = true});
    if (IsSideDig()) {
        SetLookDirection(_direction);
        return;
    }
    SetLookDirection(Physics->Position.Value().X < static_cast<float>(_tile->Cell().X) ? LookDirection::Right
                                                                                       : LookDirection::Left);
    _giveUpTime = Clocks::Current().Now() + TileApproachSeconds;
}

void CharacterDigState::ExitState() {
    // Tiles are pooled: this one must be solid for him when it is used again.
    if (_tile->Collider) Physics->IgnoreCollision(*_tile->Collider, false);
    _tile->CancelDig.Execute();
}

void CharacterDigState::FixedTick(float deltaTime) {
    if (_phase == Phase::Approach && (!Approach(deltaTime) || !RequestDig())) return;
    if (_phase == Phase::Preparation && !Prepare(deltaTime)) return;
    if (!MoveIntoCell(deltaTime)) return;
    // A downward swipe stays pending from one tile to the next.
    if (auto* down = As<DownInputCommand>(Input->Command().Value())) down->Recover();
    ChooseNextState();
}

bool CharacterDigState::Approach(float deltaTime) {
    if (IsSideDig()) return true;
    if (Clocks::Current().Now() <= _giveUpTime) return MoveTo(static_cast<float>(_tile->Cell().X), deltaTime);
    ChooseNextState();
    return false;
}

bool CharacterDigState::RequestDig() {
    _digState.Set(IsSideDig() ? DigStateEnum::DigSide : DigStateEnum::DigDown);
    _phase = Phase::Preparation;
    bool isStarted = _tile->Dig.Execute(
        {.Direction = _direction, .Delay = _delay, .Duration = Settings.DigSettings->DigTime()});
    // The tile may have been blown up while he approached it.
    if (!isStarted) ChooseNextState();
    return isStarted;
}

bool CharacterDigState::Prepare(float deltaTime) {
    if (_delay > 0) {
        if (WantsToStop() && _tile->CancelDig.Execute()) {
            NextState = Factory->GetIdle();
        } else {
            Move(NoInputBehaviourEnum::Slowdown, _direction, deltaTime, LeanVelocity);
            _delay -= deltaTime;
        }
        return false;
    }
    BeginDigging();
    return true;
}

void CharacterDigState::BeginDigging() {
    _phase = Phase::Digging;
    if (_tile->Collider) Physics->IgnoreCollision(*_tile->Collider, true);
    Character->CharacterEvent.Next(DigEvent::Cached());
    _minMoveTimeLeft = Settings.DigSettings->DigTime();
    _maxMoveTimeLeft = _minMoveTimeLeft + ExtraMoveSeconds;
    _startPoint = Physics->Position.Value();
}

bool CharacterDigState::MoveIntoCell(float deltaTime) {
    float distance = (Physics->Position.Value() - _startPoint).Length();
    if (_minMoveTimeLeft <= 0 && (distance >= FullMoveDistance || _maxMoveTimeLeft <= 0)) return true;
    // He can't stop any more, so a jump pressed shortly before the end stays pending until he is through.
    if (auto* jump = As<JumpInputCommand>(Input->Command().Value());
        jump && _minMoveTimeLeft <= JumpBufferSeconds)
        jump->KeepAlive();
    Move(NoInputBehaviourEnum::Slowdown, _direction, deltaTime, Settings.DigSettings->DigVelocity);
    _minMoveTimeLeft -= deltaTime;
    _maxMoveTimeLeft -= deltaTime;
    return false;
}

bool CharacterDigState::WantsToStop() const {
    DirectionEnum input = InputDirection();
    if (input == DirectionEnum::None) return true;
    // A player who presses jump wants to go up, not through the tile.
    if (auto* jump = As<JumpInputCommand>(Input->Command().Value()); jump && !jump->IsProcessed())
        return true;
    return IsSideDig() && InputSide() != DirectionEnum::None && InputSide() != _direction;
}

void CharacterDigState::ChooseNextState() {
    if (!Character->WorldContext.IsGroundCenter) {
        Physics->TargetVelocityRelative.Set({Physics->TargetVelocityRelative.Value().X, -0.05f});
        NextState = Factory->GetFalling(false, false, 0);
        return;
    }
    if (CheckInteraction() || Jump(Input->Command().Value())) return;
    if (Contains(InputDirection(), DirectionEnum::Down)) {
        if (!DigDown()) NextState = Factory->GetIdle();
    } else if (InputSide() != DirectionEnum::None) {
        SetLookDirection(InputDirection());
        if (!DigSide(InputSide())) NextState = Factory->GetRunning();
    } else {
        NextState = Factory->GetIdle();
    }
}

}  // namespace Quarro
