#include "game/map/scene/MapInputMapSwitcher.h"

#include "game/input/devices/IInputAdapter.h"
#include "game/ui/windows/UIManagerModel.h"

namespace Quarro {

void MapInputMapSwitcher::Construct(IInputAdapter& adapter, UIManagerModel& windows) {
    _restoring = Subscription::Of([&adapter] { adapter.EnableSceneOrUi(InputControlMapEnum::Map, true); });
    // One of these windows is `MapUiWindow`, which is always open.
    _switching = windows.WindowsStackSize.Subscribe(
        [&adapter](int windowsOpen) { adapter.EnableSceneOrUi(InputControlMapEnum::Map, windowsOpen > 1); });
}

}  // namespace Quarro
