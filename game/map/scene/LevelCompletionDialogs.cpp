#include "game/map/scene/LevelCompletionDialogs.h"

#include "game/app/StreamOperators.h"
#include "game/app/scenes/CrossSceneDataHolder.h"
#include "game/content/catalogs/PlayerMade.h"
#include "game/map/builder/MapBuilderModel.h"
#include "game/map/progress/ProgressModel.h"
#include "game/map/scene/MapManager.h"
#include "game/map/ui/MapUiModel.h"
#include "game/story/dialogs/DialogBindings.h"
#include "game/story/dialogs/IDialogs.h"

namespace Quarro {

// Emits at once, then whenever the number of levels changes or one is completed.
static Stream<Unit> ObserveCompletions(const Held<MapProgressModel>& stage) {
    using Change = MapReplacement<std::string, LevelProgressData>;
    auto toUnit = Select([](const auto&) { return Unit{}; });
    auto whenCompleted =
        Where([](const Change& change) { return change.Old.Completed() != change.New.Completed(); });
    return Merge(stage->Levels.CountChanged() | toUnit, stage->Levels.Replaced() | whenCompleted | toUnit) |
           StartWith(Unit{});
}

void LevelCompletionDialogs::Construct(MapUiModel& ui, MapBuilderModel& builder, ProgressModel& progress,
                                       DialogBindings& bindings, IDialogs& dialogs,
                                       const Scenes::Model::CrossSceneDataHolder& dataHolder) {
    if (IsPlayerMade(dataHolder.Catalog)) return;
    _ui = &ui;
    _builder = &builder;
    _progress = &progress;
    _bindings = &bindings;
    _dialogs = &dialogs;
    (CombineLatest(progress.Stage() | WhereNotNull() | Select(ObserveCompletions) | SwitchLatest(),
                   builder.LatestBuiltMap) |
     Debounce(1, TimeKind::Frames))
        .Subscribe([this] { Show(); })
        .AddTo(_disposables);
}

void LevelCompletionDialogs::Show() {
    if (!IsActiveMapLoaded(*_progress, *_builder) || _ui->IsWaitingForArtifactCollection.Value()) return;
    const LevelProgressData* latest = nullptr;
    for (const auto& [id, level] : _progress->Stage().Value()->Levels) {
        if (level.Completed() && (!latest || level.LastPlay >= latest->LastPlay)) latest = &level;
    }
    if (!latest) return;
    DialogIdEnum dialog = _bindings->LevelBindings.GetLevelCompleteDialog(latest->Id, true);
    if (dialog != DialogIdEnum::Undefined) _dialogs->ShowDialog(dialog);
}

}  // namespace Quarro
