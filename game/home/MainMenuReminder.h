#pragma once

#include "game/economy/collections/ICollectionsToolset.h"
#include "game/meta/achievements/AchievementsUiModel.h"
#include "game/ui/events/ReminderIndicator.h"

namespace Quarro {

// The badge on the home button: it counts the rewards for achievements and the pieces of toys waiting there.
class MainMenuReminder : public ComponentOf<MainMenuReminder, ReminderIndicator> {
public:
    void Construct(ICollectionsToolsetProvider& collections, AchievementsUiPromise& achievements);

private:
    Task<> Follow(AchievementsUiPromise achievements, Promise<ICollectionsToolset*> collections);
};

}  // namespace Quarro
