#pragma once

#include "game/economy/collections/ICollectionsToolset.h"
#include "game/ui/events/ReminderIndicator.h"

namespace Quarro {

// The badge that points to pieces the player hasn't uncovered yet.
class CollectionReminder : public ComponentOf<CollectionReminder, ReminderIndicator> {
public:
    void Construct(ICollectionsToolsetProvider& collections);

private:
    Task<> Follow(Promise<ICollectionsToolset*> collections);
};

}  // namespace Quarro
