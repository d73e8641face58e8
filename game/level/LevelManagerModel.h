#pragma once

#include "engine/base/EnumNames.h"
#include "engine/flow/Property.h"
#include "engine/flow/Subject.h"
#include "game/Namespaces.h"

namespace Quarro {

NAMED_ENUM(LevelStateEnum, Loading = 0, Playing = 1, Paused = 2, Finished = 3)

// The state of the level being played. One for each level scene.
class LevelManagerModel {
public:
    using StateEnum = LevelStateEnum;

    Property<StateEnum> State;
    // Sent by whatever takes Pelko out of the level: first when he stands there and waits for it,
    Subject<> FindsHome;
    // then when he hangs on it: he has won, whatever happens next.
    Subject<> LeavesAsWinner;
    // He is out of the level.
    Subject<> CompleteLevel;
    // A level starts loading, even if it is the same one again.
    Subject<> OnReload;
};

}  // namespace Quarro
