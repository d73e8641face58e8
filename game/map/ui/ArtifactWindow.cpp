/*
 * Watches how many artifact parts the player owns against how many the portal already holds, and
 * publishes the result as `MapUiModel::HasNewPart`. When that holds and the map has been idle for
 * half a second, the window opens with a freshly filled portal view. Opening it blocks navigation
 * and marks the map as waiting for collection. The button clears that mark, runs `CollectArtifact`
 * and closes the window, and closing lifts the block.
 */
#include "game/map/ui/ArtifactWindow.h"

#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/StreamOperators.h"
#include "game/app/UiBindings.h"
#include "game/content/items/StageItem.h"
#include "game/input/SystemInputEnum.h"
#include "game/map/builder/MapBuilderModel.h"
#include "game/map/navigation/MapNavigationModel.h"
#include "game/map/objects/MapPortalObject.h"
#include "game/map/progress/MapProgressModel.h"
#include "game/map/progress/ProgressModel.h"
#include "game/map/scene/SceneToMapModel.h"
#include "game/map/ui/MapUiModel.h"
#include "game/map/ui/ObserveMapIdle.h"
#include "game/map/ui/PortalView.h"
#include "game/ui/buttons/AdvancedButtonWrapper.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(ArtifactWindow);

void ArtifactWindow::Describe(Description<ArtifactWindow>& fields) {
    fields.Include<UiCanvas>()
        .Require("PortalView", &ArtifactWindow::_portalView)
        .Require("Button", &ArtifactWindow::_button);
}

void ArtifactWindow::Construct(MapUiModel& ui, MapNavigationModel& navigation, ProgressModel& progress,
                               SceneToMapModel& scene, MapBuilderModel& builder, IDialogs& dialogs,
                               IWalletToolsetProvider& wallet, Scenes::SceneModel& sceneModel,
                               const ShutterModel& shutters) {
    // Comes before the task below, so that the handlers for opening and closing are in place by
    // the time the window can open.
    BindCollecting(ui, navigation);
    UntilDestroyed.Run(OpenForNewParts(ui, ObserveMapIdle(builder, navigation, dialogs, sceneModel, shutters),
                                       progress, scene, builder, wallet.GetToolsetAsync()),
                       "looking for new parts of the artifact");
}

// Emits whether the player has found the portal and has more parts than are in it.
static Stream<bool> ObserveHasNewPart(IWalletToolset& wallet, MapBuilderModel& builder,
                                      const Held<MapProgressModel>& map) {
    // Parts beyond the stage's total don't count as new. With a total of 5, owning 7 and having 5
    // in the portal gives 5 > 5, so false. Owning 3 with 2 in the portal gives true.
    auto hasNewPart = [partsTotal = map->Stage->ArtifactPartsTotal](const CurrencyLimitedAmount& ownedParts,
                                                                    const PortalProgressData& portalProgress,
                                                                    const Ref<MapPortalObject>& portal) {
        return portal && portalProgress.IsRevealed &&
               std::min(ownedParts.Amount, partsTotal) > portalProgress.Progress.Amount;
    };
    return CombineLatest(wallet.GetCurrency(map->Stage->ArtifactCurrency), map->Portal, builder.Portal()) |
           Select(hasNewPart);
}

Task<> ArtifactWindow::OpenForNewParts(MapUiModel& ui, Stream<bool> isMapIdle, ProgressModel& progress,
                                       SceneToMapModel& scene, MapBuilderModel& builder,
                                       Promise<IWalletToolset*> walletPromise) {
    constexpr double IdleSeconds = 0.5;
    IWalletToolset* wallet = co_await walletPromise;
    // `HasNewPart` is not updated from here until both the wallet and the scene are ready.
    co_await Last(scene.Initialized);
    (progress.Stage() | WhereNotNull() | Select([wallet, &builder](const Held<MapProgressModel>& map) {
         // Each stage gets its own stream, and `SwitchLatest` drops the previous one, so an
         // earlier map can't change the flag.
         return ObserveHasNewPart(*wallet, builder, map);
     }) |
     SwitchLatest())
        .Subscribe([&ui](bool hasNewPart) { ui.HasNewPart.Set(hasNewPart); })
        .AddTo(UntilDestroyed);
    (CombineLatest(ui.HasNewPart, isMapIdle) | Debounce(IdleSeconds, TimeKind::Real))
        .Subscribe([this, wallet, &progress](bool hasNewPart, bool isMapIdle) {
            // `HasNewPart` can stay true while the window is open, so the state is checked too.
            // Otherwise a change in idleness could open it a second time.
            if (!hasNewPart || !isMapIdle || State() != CanvasStage::Closed) return;
            Show(*progress.Stage().Value(), *wallet);
        })
        .AddTo(UntilDestroyed);
}

void ArtifactWindow::Show(const MapProgressModel& map, const IWalletToolset& wallet) {
    // Fill the view before opening, so that the window doesn't appear with old numbers.
    _portalView->Refresh(*map.Stage, wallet);
    Contract->Open();
    _portalView->AnimateShow();
}

void ArtifactWindow::BindCollecting(MapUiModel& ui, MapNavigationModel& navigation) {
    BindTo(_collectCommand, *_button).AddTo(UntilDestroyed);
    // The command can run only while `CloseCommand` can, so a click can't collect at a moment when
    // the window is unable to close.
    _collectCommand
        .Subscribe([this, &ui] {
            ui.IsWaitingForArtifactCollection.Set(false);
            ui.CollectArtifact.Execute();
            Contract->Close();
        })
        .AddTo(UntilDestroyed);
    Contract->OnOpening
        .Subscribe([this, &ui, &navigation] {
            ui.IsWaitingForArtifactCollection.Set(true);
            _navigationBlock = navigation.GetNavigationBlock();
        })
        .AddTo(UntilDestroyed);
    (Contract->OnClosed | Skip(1))
        .Subscribe([this, &navigation] {
            // Release the block before the reclick, so that the click doesn't meet this window's
            // own block.
            _navigationBlock = {};
            navigation.ReclickInterestingCell.Execute();
        })
        .AddTo(UntilDestroyed);
}

void ArtifactWindow::ProcessSystemInput(SystemInputEnum command) {
    // Uses the button's own click, so Ok collects and closes just as a press does. Other inputs do
    // nothing here.
    if (command == SystemInputEnum::Ok) _button->Click();
}

}  // namespace Quarro
