#pragma once

#include "game/map/navigation/SelectionData.h"
#include "game/ui/windows/UiCanvas.h"

namespace Quarro {

class AdvancedButtonWrapper;
class MapNavigationModel;
class MapUiModel;
class ProgressView;
class RewardView;

// Shows a ruin that the player has tapped: what digging it out costs and gives, or how long it still takes
// and how to speed it up. Once the ruin is dug out, tapping it collects the reward instead.
class RuinInfoWindow : public ComponentOf<RuinInfoWindow, UiCanvas> {
public:
    static void Describe(Description<RuinInfoWindow>& fields);
    void Construct(MapUiModel& ui, MapNavigationModel& navigation);

    void ProcessSystemInput(SystemInputEnum command) override;

private:
    using Selection = std::shared_ptr<const RuinSelectionData>;

    // Whether the window has anything to show about the ruin.
    static bool Interactive(const RuinSelectionData& ruin);
    void Select(const Selection& ruin);
    void Setup(const RuinSelectionData& ruin);
    void Close();

    Ref<AdvancedButtonWrapper> _startButton;
    // The parent of `_startButton`, animated to draw attention to it.
    Ref<SceneObject> _startGroup;
    Ref<AdvancedButtonWrapper> _speedupByVideoButton;
    Ref<AdvancedButtonWrapper> _speedupByCrystalsButton;
    Ref<SceneObject> _speedupGroup;
    Ref<RewardView> _rewardsView;
    Ref<ProgressView> _progressView;

    Selection _selected;
    // Closes the window once the ruin has been dug out.
    Subscription _closeTimer;
    Property<bool> _canStart;
    Command<> _startCommand{_canStart.AsReadOnly()};
};

}  // namespace Quarro
