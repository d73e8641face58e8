#pragma once

#include "engine/flow/Task.h"
#include "game/meta/achievements/AchievementsUiModel.h"
#include "game/ui/events/ReminderIndicator.h"

namespace Quarro {

// A badge that shows while rewards for achievements are waiting.
class AchievementReminder : public ComponentOf<AchievementReminder, ReminderIndicator> {
public:
    void Construct(AchievementsUiPromise& model);

private:
    Task<> Bind(AchievementsUiPromise model);
};

}  // namespace Quarro
