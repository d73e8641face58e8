#pragma once

#include "game/economy/collections/ICollectionsToolset.h"
#include "game/ui/events/ReminderIndicator.h"

namespace Quarro {

// A badge that is shown while the player has found pieces that he hasn't uncovered yet.
class CollectionReminder : public ComponentOf<CollectionReminder, ReminderIndicator> {
public:
    void Construct(ICollectionsToolsetProvider& collections);

private:
    Task<> BindReminderCount(Promise<ICollectionsToolset*> collections);
};

}  // namespace Quarro
