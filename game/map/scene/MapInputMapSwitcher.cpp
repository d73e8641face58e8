#include "game/map/scene/MapInputMapSwitcher.h"

#include "game/input/devices/IInputAdapter.h"
#include "game/ui/windows/UIManagerModel.h"

namespace Quarro {

void MapInputMapSwitcher::Construct(IInputAdapter& adapter, UIManagerModel& windows) {
    _restoreOnEnd =
        Subscription::OnEnd([&adapter] { adapter.ReplaceWithUi(InputControlMapEnum::Map, true); });
    // One of these windows is `MapUiWindow`, which is always open.
    _windowSubscription = windows.WindowsStackSize.Subscribe([&adapter](int openWindowCount) {
        adapter.ReplaceWithUi(InputControlMapEnum::Map, openWindowCount > 1);
    });
}

}  // namespace Quarro
