/*
 * Waits until the player has completed what `_showCondition` asks for, then opens the window in a
 * quiet moment on the map. `Construct` decides whether there is anything to wait for, and if so
 * starts `OpenWhenDue`, which opens the window at most once. Closing the window stores a flag in
 * the preferences, and later visits read it and skip the wait.
 */
#include "game/map/ui/ComingSoonWindow.h"

#include "engine/animation/Figure.h"
#include "engine/data/Preferences.h"
#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/scenes/CrossSceneDataHolder.h"
#include "game/content/catalogs/PlayerMade.h"
#include "game/map/progress/ProgressModel.h"
#include "game/map/scene/SceneToMapModel.h"
#include "game/map/ui/MapUiModel.h"
#include "game/map/ui/ObserveMapIdle.h"

namespace Quarro {

REGISTER_COMPONENT(ComingSoonWindow);

// Changing this key would show the window again to players who have already closed it.
static constexpr const char* ShownKey = "ComingSoon_Shown";

void ComingSoonWindow::Describe(Description<ComingSoonWindow>& fields) {
    fields.Include<UiCanvas>()
        .Require("Skeleton", &ComingSoonWindow::_pelko)
        .Add("ShowCondition", &ComingSoonWindow::_showCondition);
}

void ComingSoonWindow::Construct(ProgressModel& progress, SceneToMapModel& scene, MapUiModel& ui,
                                 MapBuilderModel& builder, MapNavigationModel& navigation, IDialogs& dialogs,
                                 Scenes::SceneModel& sceneModel, const ShutterModel& shutters,
                                 const Scenes::Model::CrossSceneDataHolder& dataHolder,
                                 Preferences& preferences) {
    // Bound before the early return below, so Pelko is animated however the window comes to be
    // opened.
    Contract->OnOpening
        .Subscribe([this] {
            _pelko->Play(0, "Cheer");
            _pelko->Queue(0, "Sits", true);
        })
        .AddTo(UntilDestroyed);
    if (_showCondition == ShowConditionEnum::None || IsPlayerMade(dataHolder.Catalog) ||
        preferences.GetInt(ShownKey) == 1)
        return;
    // A player who leaves without closing the window sees it again.
    (Contract->OnClosed | Skip(1))
        .Subscribe([&preferences] { preferences.SetInt(ShownKey, 1); })
        .AddTo(UntilDestroyed);
    UntilDestroyed.Run(
        OpenWhenDue(progress, scene, ui, ObserveMapIdle(builder, navigation, dialogs, sceneModel, shutters)),
        "waiting until all gardens are complete");
}

Task<> ComingSoonWindow::OpenWhenDue(const ProgressModel& progress, SceneToMapModel& scene, MapUiModel& ui,
                                     Stream<bool> isMapIdle) {
    constexpr double IdleSeconds = 1;
    // `None` doesn't get this far, because `Construct` has returned by then.
    Task<Stream<bool>> isDoneTask = _showCondition == ShowConditionEnum::AllStars
                                        ? progress.CreateAllStarsObservableAsync()
                                        : progress.CreateAllLevelsObservableAsync();
    Stream<bool> isDone = co_await isDoneTask;
    co_await Last(scene.Initialized);
    // New artifact parts go first: `ArtifactWindow` needs half a second of idleness, this window a
    // full one, and it also holds back while `HasNewPart` is true.
    auto whenDue = Where(
        [](bool isDone, bool hasNewPart, bool isMapIdle) { return isDone && !hasNewPart && isMapIdle; });
    co_await First(CombineLatest(isDone, ui.HasNewPart, isMapIdle) | Debounce(IdleSeconds, TimeKind::Real) |
                   whenDue);
    Contract->Open();
}

}  // namespace Quarro
