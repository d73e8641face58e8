#pragma once

#include "game/meta/achievements/AchievementsUiModel.h"
#include "game/meta/achievements/EventCounterModel.h"

namespace Engine {
class World;
}

namespace Quarro {

// Reports achievements to scripts, "feats ready 2", and lets them set the player's counters by their names in
// his record: ask count {"jump": 100}.
class AchievementReport {
public:
    void Construct(EventCounterPromise& counters, AchievementsUiPromise& ui, World& world);

private:
    Disposables _disposables;
};

}  // namespace Quarro
