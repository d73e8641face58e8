#pragma once

#include "game/meta/achievements/AchievementsUiModel.h"
#include "game/meta/achievements/EventCounterModel.h"

namespace Engine {
class World;
}

namespace Quarro {

// Reports to scripts how many achievements have a reward waiting: "feats ready 2". Scripts can also set the
// player's counters, by their names in his saved record: ask count {"jump": 100}.
class AchievementReport {
public:
    void Construct(EventCounterPromise& counters, AchievementsUiPromise& ui, World& world);

private:
    Disposables _disposables;
};

}  // namespace Quarro
