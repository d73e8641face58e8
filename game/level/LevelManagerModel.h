#pragma once

#include "engine/base/EnumNames.h"
#include "engine/flow/Property.h"
#include "engine/flow/Subject.h"
#include "game/Namespaces.h"

namespace Quarro {

NAMED_ENUM(LevelStateEnum, Loading = 0, Playing = 1, Paused = 2, Finished = 3)

// How it stands with the level that is played. One for each level scene.
class LevelManagerModel {
public:
    using StateEnum = LevelStateEnum;

    Property<StateEnum> State;
    // Told by what takes Pelko out of the level. First when he stands there and waits for it,
    Subject<> FindsHome;
    // then when he hangs on it: he has won, whatever comes.
    Subject<> LeavesAsWinner;
    // He is out.
    Subject<> CompleteLevel;
    // A level begins to load, be it the same once more.
    Subject<> OnReload;
};

}  // namespace Quarro
