#pragma once

#include "engine/base/Vector2.h"
#include "engine/flow/Command.h"
#include "game/app/RContract.h"

namespace Quarro {

// Something that can be pushed, by an explosion for instance. Its body decides what the push does.
class CPushReceiver : public RContract<CPushReceiver> {
public:
    Command<Vector2> ApplyVelocity;
};

}  // namespace Quarro
