#pragma once

#include "game/player/PlayerStateEnum.h"

namespace Quarro {

// Something that Pelko does for a while. See `StateProcessor`.
class ICharacterState {
public:
    virtual ~ICharacterState() = default;

    virtual PlayerStateEnum StateEnum() const = 0;
    virtual void EnterState() = 0;
    // Once a fixed step, after the world around him has been looked at.
    virtual void FixedTick(float deltaTime) = 0;
};

}  // namespace Quarro
