/*
 * Fills the achievements window with one entry for each valid group, once both the progress and
 * the UI model have loaded. Only then does the model's `ShowWindow` open the window. The entries
 * are created once and kept; later openings and resets merely refresh them. If there is a list
 * view, it handles the selection and any input other than going back.
 */
#include "game/meta/achievements/windows/AchievementsUiWindow.h"

#include "engine/flow/Operators.h"
#include "engine/scene/Copies.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/DebugConsoleVariables.h"
#include "game/app/UiBindings.h"
#include "game/input/SystemInputEnum.h"
#include "game/meta/achievements/AchievementManager.h"
#include "game/ui/buttons/AdvancedButtonWrapper.h"
#include "game/ui/lists/SelectableListView.h"

namespace Quarro {

REGISTER_COMPONENT(AchievementsUiWindow);

void AchievementsUiWindow::Describe(Description<AchievementsUiWindow>& fields) {
    fields.Include<UiCanvas>()
        .Require("EntryTemplate", &AchievementsUiWindow::_entryTemplate)
        .Require("Reset", &AchievementsUiWindow::_reset)
        .Add("ListView", &AchievementsUiWindow::_listView);
}

void AchievementsUiWindow::Construct(AchievementsUiPromise& ui, AchievementProgressPromise& progress,
                                     AchievementManager& manager) {
    UntilDestroyed.Run(Bind(ui, progress, &manager), "showing the achievements");
}

Task<> AchievementsUiWindow::Bind(AchievementsUiPromise ui, AchievementProgressPromise progressPromise,
                                  AchievementManager* manager) {
    IAchievementProgress* progress = co_await progressPromise;
    AchievementsUiModel* model = co_await ui;
    model->ShowWindow.Subscribe([this] { Contract->Open(); }).AddTo(UntilDestroyed);

    CombineLatest(manager->ResetAllAchievements.CanExecute(), DebugConsoleVariables::EditorModeEnabled)
        .Subscribe([this](bool canReset, bool isEditorMode) {
            _reset->Object().SetActive(canReset && isEditorMode);
        })
        .AddTo(UntilDestroyed);
    BindTo(manager->ResetAllAchievements, *_reset).AddTo(UntilDestroyed);

    SceneObject& pattern = _entryTemplate->Object();
    // The copies are made from the hidden template, so each one is activated separately below.
    pattern.SetActive(false);
    // Kept in a member because the entries store plain pointers to the groups, which must stay
    // valid as long as the window can use them.
    _achievements = AchievementGroupDatabase::Instance();
    for (const auto& group : _achievements->All()) {
        if (!group->IsValid()) continue;
        SceneObject& object = Instantiate(pattern);
        object.SetActive(true);
        auto& entry = object.Need<AchievementUiEntry>();
        entry.Configure(*group, *manager, *progress);
        // Progress or language may have changed while the window was closed, and a reset can take
        // an entry back to an earlier achievement.
        auto refresh = [&entry] { entry.Refresh.Execute(); };
        Contract->OnOpening.Subscribe(refresh).AddTo(UntilDestroyed);
        manager->ResetAllAchievements.Subscribe(refresh).AddTo(UntilDestroyed);
        auto* listEntry = object.GetBelow<SelectableListEntry>(true);
        // The list view is optional. Without it, or without a selectable part in the copy, the
        // entry is still shown but isn't added to any list.
        if (_listView && listEntry) _listView->Entries().Add(listEntry);
    }
    if (_listView)
        Contract->OnOpening.Subscribe([this] { _listView->ResetSelectedOption(); }).AddTo(UntilDestroyed);
}

void AchievementsUiWindow::ProcessSystemInput(SystemInputEnum command) {
    // Going back is handled first, so the list never receives that command.
    if (IsBack(command)) return Close();
    if (_listView) _listView->ProcessInput(command);
}

}  // namespace Quarro
