/*
 * Feeds the badge with the number of covered pieces. `Construct` starts a task that waits for the
 * toolset and then subscribes to its count; `UntilDestroyed` holds both the task and the
 * subscription.
 */
#include "game/economy/collections/CollectionReminder.h"

#include "engine/scene/RegisterComponent.h"
#include "game/app/StreamOperators.h"

namespace Quarro {

REGISTER_COMPONENT(CollectionReminder);

void CollectionReminder::Construct(ICollectionsToolsetProvider& collections) {
    UntilDestroyed.Run(BindReminderCount(collections.GetToolsetAsync()), "counting covered pieces");
}

Task<> CollectionReminder::BindReminderCount(Promise<ICollectionsToolset*> collections) {
    ICollectionsToolset* toolset = co_await collections;
    Subscribe(toolset->ReminderCount(), ReminderCount).AddTo(UntilDestroyed);
}

}  // namespace Quarro
