#pragma once

#include "engine/flow/Subscription.h"
#include "game/Namespaces.h"

namespace Quarro {

class IInputAdapter;
class UIManagerModel;

// Enables the map's own controls, or those for windows while a window other than `MapUiWindow` takes menu
// input.
class MapInputMapSwitcher {
public:
    void Construct(IInputAdapter& adapter, UIManagerModel& windows);

private:
    Subscription _restoring;
    Subscription _switching;
};

}  // namespace Quarro
