#pragma once

#include "engine/flow/Subscription.h"
#include "game/Namespaces.h"

namespace Quarro {

class IInputAdapter;
class UIManagerModel;

// Enables the map's own controls. While any window except `MapUiWindow` takes menu input, enables the
// controls for windows instead.
class MapInputMapSwitcher {
public:
    void Construct(IInputAdapter& adapter, UIManagerModel& windows);

private:
    // Enables the controls for windows when the scene ends.
    Subscription _restoreOnEnd;
    Subscription _windowSubscription;
};

}  // namespace Quarro
