#pragma once

#include "game/input/IInput.h"
#include "game/player/CharacterPhysicsSettings.h"
#include "game/player/PhysicsContext.h"
#include "game/player/PlayerContext.h"
#include "game/player/states/ICharacterState.h"
#include "game/player/states/IStateFactory.h"

namespace Quarro {

// What he does in the air while the player presses no side: he slows down, or flies on.
enum class NoInputBehaviourEnum { Slowdown, Inertia };

// What all of Pelko's states can do. A state never changes the machine: it says what comes next in
// `NextState`, and the `StateProcessor` goes there in the next step.
class CharacterBaseState : public ICharacterState {
public:
    explicit CharacterBaseState(const CharacterPhysicsSettings& settings) : Settings(settings) {}

    // Before each `EnterState`.
    void SetContext(IStateFactory& factory, ICharacterContext& character, IPhysicsContext& physics,
                    const IInput& input);
    virtual void ExitState() {}

    // Leaves out one tick: what was just set in motion can be measured only after physics has moved.
    bool SkipTick = false;
    std::shared_ptr<CharacterBaseState> NextState;

protected:
    // In his own layer, solid, and steered along these axes.
    void TakeControl(AxisFlags manual);

    // Left where both sides are pressed, and as before where none is.
    void SetLookDirection(LookDirection direction);
    void SetLookDirection(DirectionEnum direction);

    // All of these answer whether he does it, that is, whether there is a next state.
    bool Jump(JumpInputCommand& command);
    // An unprocessed one only.
    bool Jump(const Held<InputCommand>& command);
    bool InteractExplicitly(ActionInputCommand& command);
    bool CheckInteraction();
    bool DigDown();
    bool DigSide(DirectionEnum direction);
    bool CheckFalling(float deltaTime, bool wasOnGround, bool isInertial, float initialHoldDuration);
    bool CheckJetpack();

    // Speeds up or slows down along the ground or in the air. Down only counts where he is steered upright.
    void Move(NoInputBehaviourEnum mode, DirectionEnum input, float deltaTime, float velocity);
    // Goes there; answers whether he is there.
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
