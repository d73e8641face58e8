#pragma once

#include "game/ui/UIManagerModel.h"

namespace Quarro {

// Stands in for the manager of a scene's windows: as long as there are none, they are ready at once.
class UiManager {
public:
    void Construct(UIManagerModel& model) { model.WindowsPreloaded.Set(true); }
};

}  // namespace Quarro
