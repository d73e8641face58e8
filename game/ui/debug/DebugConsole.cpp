/*
 * Keeps a list of actions that can be run by name, and a flag that says whether the list is shown.
 * F4 flips the flag, and running an action clears it. The opener listens to the same flag and asks
 * the scene's window manager for the window when it becomes true.
 */
#include "game/ui/debug/DebugConsole.h"

#include "engine/flow/Operators.h"
#include "engine/input/InputState.h"
#include "engine/scene/Loop.h"
#include "game/ui/debug/DebugConsoleWindow.h"
#include "game/ui/windows/UIManagerModel.h"

#include <algorithm>

namespace Quarro {

void DebugConsole::Construct(World& world) {
    InputState& input = world.System<InputState>();
    world.GetLoop()
        .Input
        .Subscribe([this, &input] {
            if (input.WentDown(Key::F4)) IsShown.Set(!IsShown.Value());
        })
        .AddTo(_disposables);
}

Subscription DebugConsole::Register(std::string name, std::function<void()> action) {
    // Actions compare by name alone, so an entry with an empty function is enough to find the old
    // one.
    _actions.Remove({name, {}});
    _actions.Add({name, std::move(action)});
    return Subscription::OnEnd([this, name = std::move(name)] { _actions.Remove({name, {}}); });
}

bool DebugConsole::Execute(std::string_view name) {
    auto found = std::ranges::find(_actions, name, &Action::Name);
    if (found == _actions.end()) return false;
    // Copy the function, since the action may remove itself from the list.
    const std::function<void()> action = found->Do;
    // Hidden before the action runs, so an action that sets `IsShown` itself has the last word.
    IsShown.Set(false);
    action();
    return true;
}

void DebugConsoleOpener::Construct(UIManagerModel& windows, DebugConsole* console) {
    if (!console) return;
    (console->IsShown | Where([](bool isShown) { return isShown; }))
        .Subscribe([this, &windows] {
            // Once created, the window follows `IsShown` by itself.
            _disposables.Run(
                [](UIManagerModel& windows) -> Task<> {
                    co_await windows.ResolveWindow<DebugConsoleWindow>();
                }(windows),
                "opening the debug console");
        })
        .AddTo(_disposables);
}

}  // namespace Quarro
