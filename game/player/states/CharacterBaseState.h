#pragma once

#include "game/input/IInput.h"
#include "game/player/CharacterPhysicsSettings.h"
#include "game/player/PhysicsContext.h"
#include "game/player/PlayerContext.h"
#include "game/player/states/ICharacterState.h"
#include "game/player/states/IStateFactory.h"

namespace Quarro {

// What Pelko does while neither left nor right is pressed: he slows down, or flies on after a jump.
enum class NoInputBehaviourEnum { Slowdown, Inertia };

// Base of all of Pelko's states. A state never switches by itself: it sets `NextState`, and the
// `StateProcessor` enters that in the next step.
class CharacterBaseState : public ICharacterState {
public:
    explicit CharacterBaseState(const CharacterPhysicsSettings& settings) : Settings(settings) {}

    // Called before each `EnterState`.
    void SetContext(IStateFactory& factory, ICharacterContext& character, IPhysicsContext& physics,
                    const IInput& input);
    virtual void ExitState() {}

    // Set by `EnterState` to skip the next tick. States that launch him need this: physics hasn't moved him
    // yet, so the tick would still measure his old velocity.
    bool SkipTick = false;
    std::shared_ptr<CharacterBaseState> NextState;

protected:
    // Undoes what other states and cutscenes may have changed: his layer, his collisions and `IsKinematic`.
    // Lets this state set his velocity along the `manualAxes`.
    void TakeControl(AxisFlags manualAxes);

    void SetLookDirection(LookDirection direction);
    // Turns him to the side that is pressed: left if both are. Does nothing if neither is.
    void SetLookDirection(DirectionEnum direction);

    // Each function from here to `CheckJetpack` tries to start what its name says. If that is possible, it
    // sets `NextState` and returns true.
    bool Jump(JumpInputCommand& command);
    // Ignores anything but a pending jump.
    bool Jump(const Held<InputCommand>& command);
    // For zones that he uses when the player presses the action button.
    bool InteractExplicitly(ActionInputCommand& command);
    // For zones that he uses by himself (`InteractiveZone::IsAutoPlay`).
    bool CheckInteraction();
    bool DigDown();
    bool DigSide(DirectionEnum direction);
    // `wasOnGround`: he can still jump for a moment. `fliesOn`: without input, he flies on sideways.
    // `sideTapSecondsLeft`: for this long, a short tap on a side gives that flight a new direction.
    bool CheckFalling(float deltaTime, bool wasOnGround, bool fliesOn, float sideTapSecondsLeft);
    bool CheckJetpack();

    // Moves him in the direction of `input`, no faster than `velocity`. Without input, `noInputBehaviour`
    // decides whether he slows down. `Down` only works in states that also control his vertical velocity.
    void Move(NoInputBehaviourEnum noInputBehaviour, DirectionEnum input, float deltaTime, float velocity);
    // Moves him towards `x`. Returns true once he is less than one fixed step away from it.
    bool MoveTo(float x, float deltaTime);

    DirectionEnum InputDirection() const { return Input->Direction().Value(); }
    DirectionEnum InputSide() const { return ToSideMoveDirection(InputDirection()); }
    Vector2 MeasuredVelocity() const { return Physics->MeasuredVelocityRelative.Value(); }
    bool IsGround() const { return Character->WorldContext.IsGround.Value(); }

    const CharacterPhysicsSettings& Settings;
    IStateFactory* Factory = nullptr;
    ICharacterContext* Character = nullptr;
    IPhysicsContext* Physics = nullptr;
    const IInput* Input = nullptr;

private:
    bool Dig(CTile& tile, DirectionEnum direction);
};

}  // namespace Quarro
