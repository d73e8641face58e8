#pragma once

#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

namespace Quarro {

class UiEventsModel;

// Reports clicks on the button or switch on its object to the `UiEventsModel`. For those without an
// `AdvancedButtonWrapper`.
class ButtonEventsProvider : public ComponentOf<ButtonEventsProvider> {
public:
    void Construct(UiEventsModel& events);
};

}  // namespace Quarro
