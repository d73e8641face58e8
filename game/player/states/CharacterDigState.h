#pragma once

#include "game/content/tiles/CTile.h"
#include "game/player/states/CharacterBaseState.h"

namespace Quarro {

// What a dig looks like: the values of the parameter `DigState` of Pelko's animator.
NAMED_ENUM(DigStateEnum, MovingToPoint = 0, DigSide = 1, DigDown = 2)

// Pelko digs out one tile, below or beside him, and moves into its cell. He can still stop until the tile
// starts to break. How it breaks is up to the tile.
class CharacterDigState final : public CharacterBaseState {
public:
    CharacterDigState(const CharacterPhysicsSettings& settings, CTile& tile, DirectionEnum direction,
                      bool skipDelay);

    ReadOnlyProperty<DigStateEnum> DigState() const { return _digState; }
    DirectionEnum DigDirection() const { return _direction; }

    PlayerStateEnum StateEnum() const override { return PlayerStateEnum::Dig; }
    void EnterState() override;
    void ExitState() override;
    void FixedTick(float deltaTime) override;

private:
    enum class Phase { Approach, Preparation, Digging };

    bool IsSideDig() const { return _direction != DirectionEnum::Down; }
    // The parts of a dig, in order. Each returns true when the next one can begin.
    bool Approach(float deltaTime);
    bool RequestDig();
    bool Prepare(float deltaTime);
    bool MoveIntoCell(float deltaTime);

    void BeginDigging();
    bool WantsToStop() const;
    void ChooseNextState();

    Property<DigStateEnum> _digState{DigStateEnum::MovingToPoint};
    const Held<CTile> _tile;
    const DirectionEnum _direction;
    Phase _phase = Phase::Approach;
    // The game time at which he gives up trying to reach the middle of the tile.
    double _giveUpTime = 0;
    // Seconds of preparation left.
    float _delay;
    // Seconds for which he must still keep moving into the cell.
    float _minMoveTimeLeft = 0;
    // Seconds after which he stops moving, even if he isn't all the way in.
    float _maxMoveTimeLeft = 0;
    Vector2 _startPoint;
};

}  // namespace Quarro
