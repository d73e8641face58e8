#pragma once

#include "engine/flow/Subscription.h"
#include "game/Namespaces.h"

namespace Quarro {

class IInputAdapter;
class LevelUiModel;
class UIManagerModel;

// Lets keys and gamepads steer Pelko in a level. While a window or the list of boosts is open, and after the
// level, they control windows instead.
class LevelInputMapSwitcher {
public:
    void Construct(IInputAdapter& adapter, UIManagerModel& windows, LevelUiModel& level);

private:
    // Enables the controls for windows when the scene ends.
    Subscription _restoreOnEnd;
    Subscription _windowSubscription;
};

}  // namespace Quarro
