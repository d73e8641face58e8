#pragma once

#include "game/meta/achievements/AchievementsUiModel.h"
#include "game/meta/achievements/EventCounterModel.h"

namespace Engine {
class World;
}

namespace Quarro {

// Reports achievements to scripts, "feats ready 2", and lets them set the player's counters: ask count
// {"jump": 100}, with the names in his record.
class AchievementReport {
public:
    void Construct(EventCounterPromise& counters, AchievementsUiPromise& ui, World& world);

private:
    Disposables _disposables;
};

}  // namespace Quarro
