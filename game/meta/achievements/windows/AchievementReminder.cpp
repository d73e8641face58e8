/*
 * Passes the reminder count of the achievements model on to the badge as soon as the model has
 * loaded, and until the badge is destroyed.
 */
#include "game/meta/achievements/windows/AchievementReminder.h"

#include "engine/scene/RegisterComponent.h"
#include "game/app/StreamOperators.h"

namespace Quarro {

REGISTER_COMPONENT(AchievementReminder);

void AchievementReminder::Construct(AchievementsUiPromise& model) {
    UntilDestroyed.Run(Bind(model), "counting achievements");
}

Task<> AchievementReminder::Bind(AchievementsUiPromise promise) {
    AchievementsUiModel* model = co_await promise;
    Subscribe(model->ReminderCount(), ReminderCount).AddTo(UntilDestroyed);
}

}  // namespace Quarro
