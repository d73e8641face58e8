#pragma once

#include "engine/flow/Task.h"
#include "game/meta/achievements/AchievementsUiModel.h"
#include "game/meta/achievements/windows/AchievementUiEntry.h"
#include "game/ui/windows/UiCanvas.h"

namespace Quarro {

class AdvancedButtonWrapper;
class SelectableListView;

// The window with all achievements and their rewards.
class AchievementsUiWindow : public ComponentOf<AchievementsUiWindow, UiCanvas> {
public:
    static void Describe(Description<AchievementsUiWindow>& fields);
    void Construct(AchievementsUiPromise& ui, AchievementProgressPromise& progress,
                   AchievementManager& manager);

    void ProcessSystemInput(SystemInputEnum command) override;
    void Close() { Contract->Close(); }

private:
    Task<> Bind(AchievementsUiPromise ui, AchievementProgressPromise progress, AchievementManager* manager);

    // Copied for each group. The original is hidden.
    Ref<AchievementUiEntry> _entryTemplate;
    // Only shown in editor mode, and only while resetting is possible.
    Ref<AdvancedButtonWrapper> _reset;
    Ref<SelectableListView> _listView;
    std::shared_ptr<const AchievementGroupDatabase> _achievements;
};

}  // namespace Quarro
