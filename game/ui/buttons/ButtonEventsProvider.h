#pragma once

#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

namespace Quarro {

class UiEventsModel;

// Tells the game of the clicks on a plain button or switch on its object.
class ButtonEventsProvider : public ComponentOf<ButtonEventsProvider> {
public:
    void Construct(UiEventsModel& events);
};

}  // namespace Quarro
