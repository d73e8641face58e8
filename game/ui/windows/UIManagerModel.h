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
    // The window's class name, without its namespace.
    std::string Window;
};

// Gives the rest of the game access to a scene's windows:
//
//     Held<CanvasModel> window = co_await windows.ResolveWindow<SettingsWindow>();
//     if (window) window->Open();
class UIManagerModel {
public:
    UIManagerModel();

    // Emits every stage that any window reaches.
    Subject<WindowState> WindowsStateStream;
    // How many open windows take menu input.
    Property<int> WindowsStackSize{0};
    // How many of the open windows are part of the scene itself, such as the one with the map's buttons.
    // Stays at 1 unless a window sets it. `SceneModel::IsCovered` is true while `WindowsStackSize` is larger
    // than this.
    Property<int> SceneWindowCount{1};
    // Whether the windows that the scene starts with have been created.
    Property<bool> WindowsPreloaded{false};
    // Stops the manager: requests are no longer answered.
    Command<> Unregister;
    Command<UiShadowRequest> RequestShadow;
    ReactiveOperation<std::string, Held<CanvasModel>> RequestWindowUntyped;

    // Returns the window, created if needed. Null if this scene has no such window, or if creating it fails.
    // Throws if its template can't be loaded.
    Task<Held<CanvasModel>> ResolveWindow(const std::string& windowContractType);
    template <class T>
    Task<Held<CanvasModel>> ResolveWindow() {
        constexpr std::string_view Name = TypeName<T>();
        return ResolveWindow(std::string(Name.substr(Name.rfind(':') + 1)));
    }

    // How many windows in `typesToTrack` are in a stage for which `statePredicate` holds. Windows that don't
    // exist yet count as closed.
    ReadOnlyProperty<int> WindowCountInState(std::vector<std::string> typesToTrack,
                                             std::function<bool(CanvasStage)> statePredicate) const;

private:
    std::unordered_map<std::string, CanvasStage> _windowsStates;
    Disposables _disposables;
};

}  // namespace Quarro
