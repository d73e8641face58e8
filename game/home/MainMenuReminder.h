#pragma once

#include "game/economy/collections/ICollectionsToolset.h"
#include "game/meta/achievements/AchievementsUiModel.h"
#include "game/ui/events/ReminderIndicator.h"

namespace Quarro {

// The badge on the map's home button. Shown while achievement rewards or new collection pieces are waiting on
// the home screen.
class MainMenuReminder : public ComponentOf<MainMenuReminder, ReminderIndicator> {
public:
    void Construct(ICollectionsToolsetProvider& collections, AchievementsUiPromise& achievements);

private:
    Task<> BindReminderCount(AchievementsUiPromise achievements, Promise<ICollectionsToolset*> collections);
};

}  // namespace Quarro
