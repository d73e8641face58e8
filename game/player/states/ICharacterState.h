#pragma once

#include "game/player/PlayerStateEnum.h"

namespace Quarro {

// One of the things Pelko can be doing. See `StateProcessor`.
class ICharacterState {
public:
    virtual ~ICharacterState() = default;

    virtual PlayerStateEnum StateEnum() const = 0;
    virtual void EnterState() = 0;
    // Called in fixed steps, after the world around Pelko has been scanned.
    virtual void FixedTick(float deltaTime) = 0;
};

}  // namespace Quarro
