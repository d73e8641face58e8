/*
 * Chooses between the controls for playing and those for windows, from the number of open windows
 * and the focus of the boost list.
 */
#include "game/level/play/scene/LevelInputMapSwitcher.h"

#include "engine/flow/Operators.h"
#include "game/input/devices/IInputAdapter.h"
#include "game/level/play/run/LevelUiModel.h"
#include "game/ui/windows/UIManagerModel.h"

namespace Quarro {

void LevelInputMapSwitcher::Construct(IInputAdapter& adapter, UIManagerModel& windows, LevelUiModel& level) {
    // Fields are destroyed in reverse order, so `_windowSubscription` ends before this one and
    // can't undo the final switch.
    _restoreOnEnd =
        Subscription::OnEnd([&adapter] { adapter.ReplaceWithUi(InputControlMapEnum::InGame, true); });
    _windowSubscription =
        CombineLatest(windows.WindowsStackSize, level.IsInventoryFocused)
            .Subscribe([&adapter](int openWindowCount, bool isInventoryFocused) {
                // One window is always open: the level's own.
                adapter.ReplaceWithUi(InputControlMapEnum::InGame, openWindowCount > 1 || isInventoryFocused);
            });
}

}  // namespace Quarro
