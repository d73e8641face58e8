#pragma once

#include "game/meta/achievements/AchievementsUiModel.h"
#include "game/meta/achievements/EventCounterModel.h"

namespace Engine {
class World;
}

namespace Quarro {

// Lets scripts ask about feats: "feats ready 2"; and count for the player: ask count {"jump": 100}, by the
// names that his record has.
class AchievementReport {
public:
    void Construct(EventCounterPromise& counters, AchievementsUiPromise& ui, World& world);

private:
    Disposables _disposables;
};

}  // namespace Quarro
