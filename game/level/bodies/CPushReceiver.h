#pragma once

#include "engine/base/Vector2.h"
#include "engine/flow/Command.h"
#include "game/app/RContract.h"

namespace Quarro {

// Something that can be pushed, by an explosion for instance. A `PhysicsBody` takes on the velocity of the
// push; other bodies add it to their own.
class CPushReceiver : public RContract<CPushReceiver> {
public:
    Command<Vector2> ApplyVelocity;
};

}  // namespace Quarro
