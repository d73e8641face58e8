#pragma once

#include "engine/base/EnumNames.h"
#include "engine/flow/Property.h"
#include "engine/flow/Subject.h"
#include "game/Namespaces.h"

namespace Quarro {

NAMED_ENUM(LevelStateEnum, Loading = 0, Playing = 1, Paused = 2, Finished = 3)

// The state of the level being played. One per scene with a level.
class LevelManagerModel {
public:
    using StateEnum = LevelStateEnum;

    Property<StateEnum> State;
    // Pelko has reached the exit, and waits for the rope.
    Subject<> ExitReached;
    // The rope pulls Pelko up: he has won, whatever happens next.
    Subject<> WinSecured;
    // Pelko has left the level through its exit.
    Subject<> CompleteLevel;
    // A level starts loading: the first one, the next one, or the same one again.
    Subject<> OnReload;
};

}  // namespace Quarro
