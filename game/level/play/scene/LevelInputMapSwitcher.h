#pragma once

#include "engine/flow/Subscription.h"
#include "game/Namespaces.h"

namespace Quarro {

class IInputAdapter;
class LevelUiModel;
class UIManagerModel;

// Lets input devices steer Pelko in a level, unless a window or the boosts need them. When the level ends,
// the devices control windows again.
class LevelInputMapSwitcher {
public:
    void Construct(IInputAdapter& adapter, UIManagerModel& windows, LevelUiModel& level);

private:
    Subscription _release;
    Subscription _switching;
};

}  // namespace Quarro
