#pragma once

#include "engine/base/TypeKey.h"
#include "engine/flow/Disposables.h"
#include "engine/flow/Task.h"
#include "game/app/ReactiveOperation.h"
#include "game/ui/windows/CanvasModel.h"

#include <functional>
#include <string>
#include <unordered_map>
#include <vector>

namespace Quarro {

struct WindowState {
    CanvasStage State = CanvasStage::Opened;
    // The short name of the window's class.
    std::string Window;
};

// The windows of one scene as the rest of the game sees them:
//
//     Held<CanvasModel> window = co_await windows.ResolveWindow<SettingsWindow>();
//     if (window) window->Open();
class UIManagerModel {
public:
    UIManagerModel();

    // All stages of all windows.
    Subject<WindowState> WindowsStateStream;
    // How many windows are open that take the buttons for menus.
    Property<int> WindowsStackSize{0};
    // How many of these belong to what the scene itself shows.
    Property<int> OwnWindows{1};
    // Those that the scene begins with are there.
    Property<bool> WindowsPreloaded{false};
    // Nobody answers any more.
    Command<> Unregister;
    Command<UiShadowRequest> RequestShadow;
    ReactiveOperation<std::string, Held<CanvasModel>> RequestWindowUntyped;

    // Makes it if it is not there yet. None if this scene has no such window; an error if it can't be made.
    Task<Held<CanvasModel>> ResolveWindow(const std::string& windowContractType);
    template <class T>
    Task<Held<CanvasModel>> ResolveWindow() {
        constexpr std::string_view Name = TypeName<T>();
        return ResolveWindow(std::string(Name.substr(Name.rfind(':') + 1)));
    }

    // How many of these windows are in a stage for which `statePredicate` holds.
    ReadOnlyProperty<int> WindowCountInState(std::vector<std::string> typesToTrack,
                                             std::function<bool(CanvasStage)> statePredicate) const;

private:
    std::unordered_map<std::string, CanvasStage> _windowsStates;
    Disposables _disposables;
};

}  // namespace Quarro
