#pragma once

#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

namespace Quarro {

class UiEventsModel;

// For an object with a button or a toggle. Reports a click to the `UiEventsModel` when the button is clicked
// or the toggle changes. Buttons with an `AdvancedButtonWrapper` don't need this component, as the wrapper
// reports clicks.
class ButtonEventsProvider : public ComponentOf<ButtonEventsProvider> {
public:
    void Construct(UiEventsModel& events);
};

}  // namespace Quarro
