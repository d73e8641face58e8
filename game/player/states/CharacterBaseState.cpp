/*
 * Provides the steps from which Pelko's states are built: starting another action, and steering
 * him. The functions that start something read the input and the world around him and set
 * `NextState` only on success, so a state can try them in order of priority and stop at the first
 * that returns true. `Move` and `MoveTo` write `TargetVelocityRelative` instead. All of them work
 * through the pointers that `SetContext` stores, so it must be called first.
 */
#include "game/player/states/CharacterBaseState.h"

#include "game/content/tiles/CTile.h"
#include "game/content/zones/InteractiveZone.h"
#include "game/level/bodies/CPlatform.h"

#include <algorithm>
#include <cmath>

namespace Quarro {

namespace {

// Stops exactly at the target: with a step of 0.4, 3 goes to 3.4 on the way to 4, but 3.8 goes to
// 4. `maxStep` must not be negative, since `std::clamp` needs its bounds in order.
float MoveTowards(float current, float target, float maxStep) {
    return current + std::clamp(target - current, -maxStep, maxStep);
}

}  // namespace

// Keeps addresses, not copies, so these objects must live for as long as the state uses them.
void CharacterBaseState::SetContext(IStateFactory& factory, ICharacterContext& character,
                                    IPhysicsContext& physics, const IInput& input) {
    Factory = &factory;
    Character = &character;
    Physics = &physics;
    Input = &input;
}

void CharacterBaseState::TakeControl(AxisFlags manualAxes) {
    Character->Layer.Set(Settings.CharacterLayer);
    Physics->AreCollisionsEnabled.Set(true);
    Physics->IsKinematic.Set(false);
    Physics->ManualVelocityControl.Set(manualAxes);
}

void CharacterBaseState::SetLookDirection(LookDirection direction) {
    Character->LookDirection.Set(direction);
}

void CharacterBaseState::SetLookDirection(DirectionEnum direction) {
    if (Contains(direction, DirectionEnum::Left)) {
        SetLookDirection(LookDirection::Left);
    } else if (Contains(direction, DirectionEnum::Right)) {
        SetLookDirection(LookDirection::Right);
    }
}

bool CharacterBaseState::Jump(JumpInputCommand& command) {
    // Processed before the check, so a press that is refused because of the jetpack is used up too
    // and can't cause a jump later.
    command.Process();
    if (command.Condition == JumpInputCommand::ConditionEnum::NoJetpack && Character->IsJetpackActive.Value())
        return false;
    NextState = Factory->GetJump();
    return true;
}

bool CharacterBaseState::Jump(const Held<InputCommand>& command) {
    auto* jump = As<JumpInputCommand>(command);
    if (!jump || jump->IsProcessed()) return false;
    if (!Physics->IsThrown.Value()) return Jump(*jump);
    // Something has thrown him into the air. While he rises faster than a jump would take him, a press of
    // jump is used up without effect. Once he is slower, a press stays pending while the button is held, so
    // that he jumps when he lands.
    if (MeasuredVelocity().Y > Settings.JumpVelocity) jump->Process();
    return false;
}

bool CharacterBaseState::InteractExplicitly(ActionInputCommand& command) {
    if (command.IsProcessed()) return false;
    InteractiveZone* zone = Character->InteractiveAgent->GetZone(
        [](const InteractiveZone& each) { return each.AllowExplicitInteraction(); });
    if (!zone) return false;
    // The command is used up only once a zone is found. Without one, the press is left for others
    // to handle.
    command.Process();
    NextState = Factory->GetInteractionState(*zone);
    return true;
}

// Needs no input. `CharacterDigState` asks this before `Jump`, so a zone wins over a pending jump,
// which then stays unprocessed.
bool CharacterBaseState::CheckInteraction() {
    InteractiveZone* zone =
        Character->InteractiveAgent->GetZone([](const InteractiveZone& each) { return each.IsAutoPlay; });
    if (!zone || !zone->IsInteractive.Value()) return false;
    NextState = Factory->GetInteractionState(*zone);
    return true;
}

bool CharacterBaseState::DigDown() {
    CTile* tile = CTile::TryGet(Character->WorldContext.GroundCenter.Value());
    return tile && Dig(*tile, DirectionEnum::Down);
}

bool CharacterBaseState::DigSide(DirectionEnum direction) {
    DirectionEnum side = ToSideMoveDirection(direction);
    if (side == DirectionEnum::None) return false;
    const IWorldContext& world = Character->WorldContext;
    const Ref<SceneObject>& ground = world.Ground.Value();
    const Ref<SceneObject>& neighbour = (side == DirectionEnum::Left ? world.Left : world.Right).Value();
    CPlatform* platform = CPlatform::TryGet(ground);
    // Digging sideways also depends on what he stands on: the ground must be a platform whose
    // options allow it. An object that is both under and beside him is refused, as it is his own
    // floor.
    if (!platform || !CanDig(platform->Options) || neighbour == ground) return false;
    CTile* tile = CTile::TryGet(neighbour);
    return tile && Dig(*tile, side);
}

bool CharacterBaseState::Dig(CTile& tile, DirectionEnum direction) {
    if (!tile.Dig.CanExecute().Value()) {
        // Reports the failed attempt to listeners. `NextState` stays as it was, so the caller
        // chooses what he does instead.
        Character->CharacterEvent.Next(UnableToDigEvent::Cached(direction));
        return false;
    }
    // The last argument is true when the current state is already a dig, so that he can go from
    // tile to tile without preparing again.
    NextState = Factory->GetDig(tile, direction, StateEnum() == PlayerStateEnum::Dig);
    return true;
}

bool CharacterBaseState::CheckFalling(float deltaTime, bool wasOnGround, bool fliesOn,
                                      float sideTapSecondsLeft) {
    // Both the measured velocity and the distance really covered in the last step must show a
    // fall. If the threshold were -1 and the step 0.02 seconds, he would have to have sunk by at
    // least 0.02 cells.
    if (IsGround() || MeasuredVelocity().Y > Settings.EnterFallStateVelocity ||
        Physics->PositionDelta.Value().Y > Settings.EnterFallStateVelocity * deltaTime) {
        return false;
    }
    NextState = Factory->GetFalling(wasOnGround, fliesOn, sideTapSecondsLeft);
    return true;
}

bool CharacterBaseState::CheckJetpack() {
    if (!Character->IsJetpackActive.Value() || !Contains(InputDirection(), DirectionEnum::Up)) return false;
    NextState = Factory->GetJetpack();
    return true;
}

void CharacterBaseState::Move(NoInputBehaviourEnum noInputBehaviour, DirectionEnum input, float deltaTime,
                              float velocity) {
    bool isPressed = input != DirectionEnum::None;
    // While a direction is pressed, he speeds up from the velocity last asked for. Without input,
    // the measured one counts, so if a wall has stopped him, no old speed is left over.
    float currentVelocity = isPressed ? Physics->TargetVelocityRelative.Value().X : MeasuredVelocity().X;
    // A lower limit applies at once, without slowing down to it: 5 becomes 3 if `velocity` is 3.
    // `velocity` must not be negative.
    currentVelocity = std::clamp(currentVelocity, -velocity, velocity);

    const AccelerationSettings& rates = *Settings.AccelerationSettings;
    const Ref<SceneObject>& ground = Character->WorldContext.Ground.Value();
    CPlatform* platform = CPlatform::TryGet(ground);
    PlatformOptionsEnum options = platform ? platform->Options : PlatformOptionsEnum::None;

    // Compares the whole value, so `input` should be a single direction. Up, or left together with
    // down, matches no branch and leaves the target velocity unchanged.
    if (input == DirectionEnum::Left || input == DirectionEnum::Right) {
        float rate = ground ? rates.GetFloorAcceleration(options) : rates.GetAirAcceleration();
        float wantedVelocity = input == DirectionEnum::Left ? -velocity : velocity;
        // From 2 towards 5, a rate of 20 and a step of 0.02 seconds give 2.4. Turning round takes
        // the same steps, through 0.
        Physics->TargetVelocityRelative.Set(
            {MoveTowards(currentVelocity, wantedVelocity, rate * deltaTime), 0});
    } else if (input == DirectionEnum::Down) {
        Physics->TargetVelocityRelative.Set({0, -velocity});
    } else if (!isPressed && noInputBehaviour == NoInputBehaviourEnum::Inertia) {
        Physics->TargetVelocityRelative.Set({currentVelocity, 0});
    } else if (!isPressed) {
        float rate = ground ? rates.GetFloorDeceleration(options) : rates.GetAirDeceleration();
        Physics->TargetVelocityRelative.Set({MoveTowards(currentVelocity, 0, rate * deltaTime), 0});
    }
}

bool CharacterBaseState::MoveTo(float x, float deltaTime) {
    float offset = x - Physics->Position.Value().X;
    // At a run velocity of 4 and a step of 0.02 seconds, he counts as there within 0.08 cells. The
    // small offset then serves as his velocity, so he doesn't run past `x`.
    bool isThere = std::abs(offset) < Settings.RunVelocity * deltaTime;
    float velocity = isThere ? offset : std::copysign(Settings.RunVelocity, offset);
    // The vertical velocity is passed on as measured, so walking to `x` doesn't halt a fall.
    Physics->TargetVelocityRelative.Set({velocity, MeasuredVelocity().Y});
    return isThere;
}

}  // namespace Quarro
