#include "game/map/scene/PortalShow.h"

#include "game/app/StreamOperators.h"
#include "game/app/scenes/CrossSceneDataHolder.h"
#include "game/content/catalogs/PlayerMade.h"
#include "game/content/items/StageItem.h"
#include "game/level/cameras/WorldCameraOffsetModel.h"
#include "game/map/builder/MapBuilderModel.h"
#include "game/map/navigation/MapNavigationModel.h"
#include "game/map/objects/MapLevelObject.h"
#include "game/map/objects/MapPortalObject.h"
#include "game/map/progress/ProgressModel.h"
#include "game/map/scene/MapManager.h"
#include "game/map/scene/PortalStoryProgress.h"
#include "game/map/scene/SceneToMapModel.h"
#include "game/map/ui/MapUiModel.h"
#include "game/story/dialogs/DialogBindings.h"
#include "game/story/dialogs/IDialogs.h"
#include "game/story/requests/ICutsceneManager.h"

namespace Quarro {

constexpr double CameraMoveSeconds = 1, PauseSeconds = 0.5;

void PortalShow::Construct(MapUiModel& ui, MapBuilderModel& builder, MapNavigationModel& navigation,
                           ProgressModel& progress, SceneToMapModel& scene, DialogBindings& bindings,
                           IDialogs& dialogs, ICutsceneManager& cutscenes, IWalletToolsetProvider& wallet,
                           PortalStoryProgress& storyProgress, WorldCameraOffsetModel& cameraOffset,
                           const Scenes::Model::CrossSceneDataHolder& dataHolder) {
    _dataHolder = &dataHolder;
    _ui = &ui;
    _builder = &builder;
    _navigation = &navigation;
    _progress = &progress;
    _scene = &scene;
    _bindings = &bindings;
    _dialogs = &dialogs;
    _cutscenes = &cutscenes;
    _walletPromise = wallet.GetToolsetAsync();
    _storyProgress = &storyProgress;
    _cameraOffset = &cameraOffset;
    BindPartCommands(ui);
    (progress.Stage() | WhereNotNull())
        .Subscribe([this](const Held<MapProgressModel>& stage) { WatchPortal(stage); })
        .AddTo(_disposables);
    scene.Initialized.Subscribe([this] { _disposables.Run(ShowUnseenChange(), "showing the portal again"); })
        .AddTo(_disposables);
}

// --- Changing the artifact's parts ---

void PortalShow::BindPartCommands(MapUiModel& ui) {
    auto bindCommand = [this](auto command, void (*apply)(IWalletToolset&, MapProgressModel&)) {
        auto applyWhenReady = [](Promise<IWalletToolset*> wallet, Held<MapProgressModel> stage,
                                 auto apply) -> Task<> {
            IWalletToolset* toolset = co_await wallet;
            apply(*toolset, *stage);
        };
        command
            .Subscribe([this, applyWhenReady, apply] {
                if (_stage)
                    _disposables.Run(applyWhenReady(_walletPromise, _stage, apply),
                                     "changing the artifact's parts");
            })
            .AddTo(_disposables);
    };
    bindCommand(ui.CollectArtifact.AsStream(),
                [](IWalletToolset& wallet, MapProgressModel& stage) { stage.UpdatePortalProgress(wallet); });
    bindCommand(ui.TEST_AddArtifact.AsStream(), [](IWalletToolset& wallet, MapProgressModel& stage) {
        wallet.Add(CurrencyAmount{stage.Stage->ArtifactCurrency, 1}, false);
    });
    bindCommand(ui.TEST_RemoveArtifact.AsStream(), [](IWalletToolset& wallet, MapProgressModel& stage) {
        wallet.Withdraw(CurrencyAmount{stage.Stage->ArtifactCurrency, 1});
    });
}

// --- Showing the changes ---

void PortalShow::WatchPortal(const Held<MapProgressModel>& stage) {
    _stage = stage;
    _shownPortal = stage->Portal.Value();
    // Changes within one frame count as one.
    _changeSubscription =
        (stage->Portal | Skip(1) | Debounce(1, TimeKind::Frames)).Subscribe([this] { ShowChanges(); });
}

void PortalShow::ShowChanges() {
    Portal current = _stage->Portal.Value();
    if (!current.IsRevealed || _ui->IsWaitingForArtifactCollection.Value()) return;
    if (!IsActiveMapLoaded(*_progress, *_builder)) return;
    ReplaceRunningShow(Show(std::exchange(_shownPortal, current), current));
}

void PortalShow::ReplaceRunningShow(Task<> show) {
    _runningShow.Clear();
    _runningShow.Run(std::move(show), "showing the portal");
}

Subscription PortalShow::HoldViewAt(Vector2Int cell) {
    _navigation->SelectInterestingCell.Execute({cell, true});
    return _navigation->GetNavigationBlock();
}

Task<> PortalShow::Show(Portal previous, Portal current) {
    Ref<MapPortalObject> portal = _builder->Portal().Value();
    if (!portal) co_return;
    Vector2Int portalCell = portal->Cell(), previousCell = _navigation->InterestingCellBuffer.Value();
    Subscription navigationBlock = HoldViewAt(portalCell);
    const PortalDialogBindings& dialogs = _bindings->PortalBindings;

    co_await Delay(CameraMoveSeconds, TimeKind::Real);
    if (!previous.IsRevealed) co_await PlayDialog(dialogs.GetPortalRevealedDialog(StageId(), true));
    co_await PlayDialog(
        FindPartDialog(previous, current, &PortalDialogBindings::GetBeforeArtifactInstallationDialog));
    // Keeps the view where the last dialog moved it, since the next dialog follows soon.
    Subscription offsetOverride = _cameraOffset->OverrideOffset(_cameraOffset->Offset.Value());
    co_await Delay(PauseSeconds, TimeKind::Real);
    if (portal) co_await portal->UpdateViewAsync(current, false);
    co_await Delay(PauseSeconds, TimeKind::Real);
    co_await PlayDialog(
        FindPartDialog(previous, current, &PortalDialogBindings::GetAfterArtifactInstallationDialog));
    co_await Delay(PauseSeconds, TimeKind::Real);

    if (current.IsCompleted() && !previous.IsCompleted()) {
        co_await ShowStageEnd();
        co_return;
    }
    if (TryPlayCutscene(previous, current)) co_return;
    // Moves the camera on. If the portal has just been found, it goes to the newest level. Otherwise it goes
    // to the cell that was requested meanwhile, or back to where it was.
    Ref<MapLevelObject> newLevel = _builder->LatestUnlockedLevel.Value();
    Vector2Int nextCell = _navigation->InterestingCellBuffer.Value();
    if (nextCell == portalCell) nextCell = previousCell;
    if (!previous.IsRevealed && newLevel) nextCell = newLevel->Cell();
    _navigation->SelectInterestingCell.Execute({nextCell, true});
}

Task<> PortalShow::ShowStageEnd() {
    co_await PlayDialog(_bindings->PortalBindings.GetPortalCompleteDialog(StageId(), true));
    if (HasDialogs()) {
        // Another dialog may have interrupted this one. If so, the stage doesn't end yet, and the dialog is
        // shown again the next time the map opens.
        bool isInterrupted = co_await _storyProgress->IsLastDialogDueAsync(_stage);
        if (isInterrupted) co_return;
    }
    _scene->MapComplete.Next();
}

Task<> PortalShow::ShowUnseenChange() {
    if (!_stage || !HasDialogs()) co_return;
    Portal lastSeenPortal = co_await _storyProgress->GetLastSeenPortalAsync(_stage);
    if (lastSeenPortal == _stage->Portal.Value()) co_return;
    // A dialog about a level may still be open.
    co_await First(_dialogs->CurrentMessage() | Where([](const auto& line) { return !line; }));
    // A newer change is about to be shown anyway.
    if (_shownPortal != _stage->Portal.Value()) co_return;
    _shownPortal = lastSeenPortal;
    ShowChanges();
}

bool PortalShow::HasDialogs() const { return !IsPlayerMade(_dataHolder->Catalog); }

Task<> PortalShow::PlayDialog(DialogIdEnum dialog) {
    if (dialog == DialogIdEnum::Undefined || !HasDialogs()) co_return;
    co_await WaitForCompletion(_dialogs->ShowDialog(dialog));
}

// Returns the number of the first part that is new since `previous`. Parts are numbered from 1.
static int FirstNewPart(const PortalProgressData& previous) {
    return previous.IsRevealed ? previous.Progress.Amount + 1 : 1;
}

DialogIdEnum PortalShow::FindPartDialog(const Portal& previous, const Portal& current,
                                        PartDialogGetter find) const {
    for (int part = FirstNewPart(previous); part <= current.Progress.Amount; ++part) {
        DialogIdEnum dialog = (_bindings->PortalBindings.*find)(StageId(), part - 1, true);
        if (dialog != DialogIdEnum::Undefined) return dialog;
    }
    return DialogIdEnum::Undefined;
}

bool PortalShow::TryPlayCutscene(const Portal& previous, const Portal& current) {
    for (int part = FirstNewPart(previous); part <= current.Progress.Amount; ++part) {
        if (_cutscenes->TryPlay(ArtifactInstalledCutsceneRequest(StageId(), part), nullptr)) return true;
    }
    return false;
}

}  // namespace Quarro
