/*
 * Keeps the last stage announced for each window, passes requests for windows on to whoever
 * answers `RequestWindowUntyped`, and counts windows by stage. The constructor's subscription to
 * `WindowsStateStream` fills the record. `WindowCountInState` reads that record once for its
 * starting count, then follows the stream on its own.
 */
#include "game/ui/windows/UIManagerModel.h"

#include "engine/flow/Operators.h"

#include <algorithm>
#include <set>

namespace Quarro {

UIManagerModel::UIManagerModel() {
    WindowsStateStream
        .Subscribe([this](const WindowState& state) { _windowsStates[state.Window] = state.State; })
        .AddTo(_disposables);
}

Task<Held<CanvasModel>> UIManagerModel::ResolveWindow(const std::string& windowContractType) {
    return Last(RequestWindowUntyped.Execute(windowContractType));
}

ReadOnlyProperty<int> UIManagerModel::WindowCountInState(
    std::vector<std::string> typesToTrack, std::function<bool(CanvasStage)> statePredicate) const {
    std::set<std::string> countedWindows;
    for (const std::string& window : typesToTrack) {
        auto found = _windowsStates.find(window);
        if (statePredicate(found == _windowsStates.end() ? CanvasStage::Closed : found->second))
            countedWindows.insert(window);
    }
    // Read the size now, since the next statement moves the set into the lambda.
    int startCount = static_cast<int>(countedWindows.size());
    auto updateCount = [countedWindows = std::move(countedWindows), types = std::move(typesToTrack),
                        isCounted = std::move(statePredicate)](const WindowState& state) mutable {
        if (std::ranges::find(types, state.Window) != types.end()) {
            if (isCounted(state.State)) {
                // Inserting twice changes nothing, so a window that goes from `Opening` to
                // `Opened` still counts once if both stages match.
                countedWindows.insert(state.Window);
            } else {
                countedWindows.erase(state.Window);
            }
        }
        return static_cast<int>(countedWindows.size());
    };
    return WindowsStateStream | Select(std::move(updateCount)) | ToProperty(startCount);
}

}  // namespace Quarro
