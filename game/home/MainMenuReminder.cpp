/*
 * Adds up two counts from models that become available asynchronously, and publishes the sum as
 * the count of the reminder. Until both models have arrived, nothing is subscribed and the count
 * isn't touched.
 */
#include "game/home/MainMenuReminder.h"

#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(MainMenuReminder);

void MainMenuReminder::Construct(ICollectionsToolsetProvider& collections,
                                 AchievementsUiPromise& achievements) {
    UntilDestroyed.Run(BindReminderCount(achievements, collections.GetToolsetAsync()),
                       "counting the rewards at home");
}

// Both promises are taken by value, because the coroutine still needs them after `Construct` has
// returned.
Task<> MainMenuReminder::BindReminderCount(AchievementsUiPromise achievements,
                                           Promise<ICollectionsToolset*> collections) {
    AchievementsUiModel* model = co_await achievements;
    ICollectionsToolset* toolset = co_await collections;
    // A change in either count gives a new sum: with 2 rewards and 3 pieces it is 5, and it drops
    // to 3 once the rewards are collected.
    CombineLatest(model->ReminderCount(), toolset->ReminderCount())
        .Subscribe([this](int rewards, int pieces) { ReminderCount.Set(rewards + pieces); })
        .AddTo(UntilDestroyed);
}

}  // namespace Quarro
