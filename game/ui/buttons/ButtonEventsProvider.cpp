/*
 * Forwards each emission of ClicksAndToggles to the UiEventsModel as the cached event for an
 * accepted click, until the component is destroyed.
 */
#include "game/ui/buttons/ButtonEventsProvider.h"

#include "engine/scene/RegisterComponent.h"
#include "game/ui/buttons/ClicksAndToggles.h"
#include "game/ui/events/UiEventsModel.h"

namespace Quarro {

REGISTER_COMPONENT(ButtonEventsProvider);

void ButtonEventsProvider::Construct(UiEventsModel& events) {
    ClicksAndToggles(Object())
        .Subscribe([&events] { events.Events.Next(&ClickEvent::Cached(true)); })
        .AddTo(UntilDestroyed);
}

}  // namespace Quarro
