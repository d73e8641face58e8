#pragma once

#include "game/player/PlayerStateEnum.h"

namespace Quarro {

// One of the things Pelko can be doing. See `StateProcessor`.
class ICharacterState {
public:
    virtual ~ICharacterState() = default;

    virtual PlayerStateEnum StateEnum() const = 0;
    virtual void EnterState() = 0;
    // Called once per fixed step, after the world around him was scanned.
    virtual void FixedTick(float deltaTime) = 0;
};

}  // namespace Quarro
