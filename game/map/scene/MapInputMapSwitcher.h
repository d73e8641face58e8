#pragma once

#include "engine/flow/Subscription.h"
#include "game/Namespaces.h"

namespace Quarro {

class IInputAdapter;
class UIManagerModel;

// Lets input devices control the map, unless a window wants them.
class MapInputMapSwitcher {
public:
    void Construct(IInputAdapter& adapter, UIManagerModel& windows);

private:
    Subscription _release;
    Subscription _switching;
};

}  // namespace Quarro
