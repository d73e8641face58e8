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
    std::set<std::string> counted;
    for (const std::string& window : typesToTrack) {
        auto known = _windowsStates.find(window);
        if (statePredicate(known == _windowsStates.end() ? CanvasStage::Closed : known->second))
            counted.insert(window);
    }
    int start = static_cast<int>(counted.size());
    auto count = [counted = std::move(counted), types = std::move(typesToTrack),
                  isCounted = std::move(statePredicate)](const WindowState& state) mutable {
        if (std::ranges::find(types, state.Window) != types.end()) {
            if (isCounted(state.State)) {
                counted.insert(state.Window);
            } else {
                counted.erase(state.Window);
            }
        }
        return static_cast<int>(counted.size());
    };
    return WindowsStateStream | Select(std::move(count)) | ToProperty(start);
}

}  // namespace Quarro
