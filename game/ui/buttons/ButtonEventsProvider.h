#pragma once

#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

namespace Quarro {

class UiEventsModel;

// Reports clicks on a plain button or switch on its object to the game.
class ButtonEventsProvider : public ComponentOf<ButtonEventsProvider> {
public:
    void Construct(UiEventsModel& events);
};

}  // namespace Quarro
