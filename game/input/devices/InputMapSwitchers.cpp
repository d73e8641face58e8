/*
 * Hands control back and forth between a scene's own group of controls and the one for windows.
 * Each switcher listens to the size of the window stack and sets both groups on every value, so
 * they never overlap. `_release` holds the closing step, which leaves the window controls on. The
 * adapter is captured by reference and must outlive both subscriptions.
 */
#include "game/input/devices/InputMapSwitchers.h"

#include "engine/flow/Operators.h"
#include "game/input/devices/IInputAdapter.h"
#include "game/level/run/LevelUiModel.h"
#include "game/ui/windows/UIManagerModel.h"

namespace Quarro {

// Either the scene's own controls or those of windows.
static void Switch(IInputAdapter& adapter, InputControlMapEnum own, bool isForWindows) {
    adapter.EnableControlMap(!isForWindows, own);
    adapter.EnableControlMap(isForWindows, InputControlMapEnum::Ui);
}

void LevelInputMapSwitcher::Construct(IInputAdapter& adapter, UIManagerModel& windows, LevelUiModel& level) {
    _release = Subscription::Of([&adapter] { Switch(adapter, InputControlMapEnum::InGame, true); });
    // A stack of 1 with the inventory unfocused gives `InGame`; a stack of 2, or a focused
    // inventory, gives `Ui`.
    _switching = CombineLatest(windows.WindowsStackSize, level.IsInventoryFocused)
                     .Subscribe([&adapter](int windowsOpen, bool isInventoryFocused) {
                         // The level's own window is always there.
                         Switch(adapter, InputControlMapEnum::InGame, windowsOpen > 1 || isInventoryFocused);
                     });
}

void MapInputMapSwitcher::Construct(IInputAdapter& adapter, UIManagerModel& windows) {
    _release = Subscription::Of([&adapter] { Switch(adapter, InputControlMapEnum::Map, true); });
    _switching = windows.WindowsStackSize.Subscribe(
        [&adapter](int windowsOpen) { Switch(adapter, InputControlMapEnum::Map, windowsOpen > 1); });
}

}  // namespace Quarro
