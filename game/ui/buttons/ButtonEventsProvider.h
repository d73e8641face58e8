#pragma once

#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

namespace Quarro {

class UiEventsModel;

// Reports clicks on the button or switch on its object to the `UiEventsModel`. Buttons with an
// `AdvancedButtonWrapper` don't need this component, as the wrapper reports clicks.
class ButtonEventsProvider : public ComponentOf<ButtonEventsProvider> {
public:
    void Construct(UiEventsModel& events);
};

}  // namespace Quarro
