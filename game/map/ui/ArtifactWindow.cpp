#include "game/map/ui/ArtifactWindow.h"

#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/StreamOperators.h"
#include "game/app/UiBindings.h"
#include "game/content/items/StageItem.h"
#include "game/input/SystemInputEnum.h"
#include "game/map/builder/MapBuilderModel.h"
#include "game/map/navigation/MapNavigationModel.h"
#include "game/map/progress/MapProgressModel.h"
#include "game/map/progress/ProgressModel.h"
#include "game/map/scene/SceneToMapModel.h"
#include "game/map/ui/MapUiModel.h"
#include "game/map/ui/PortalView.h"
#include "game/story/dialogs/IDialogs.h"
#include "game/ui/buttons/AdvancedButtonWrapper.h"

namespace Quarro {

REGISTER_COMPONENT(ArtifactWindow);

void ArtifactWindow::Describe(Description<ArtifactWindow>& fields) {
    fields.Include<UiCanvas>()
        .Require("PortalView", &ArtifactWindow::_portalView)
        .Require("Button", &ArtifactWindow::_button);
}

void ArtifactWindow::Construct(MapUiModel& ui, MapNavigationModel& navigation, ProgressModel& progress,
                               SceneToMapModel& scene, MapBuilderModel& builder, IDialogs& dialogs,
                               IWalletToolsetProvider& wallet) {
    BindCollecting(ui, navigation);
    UntilDestroyed.Run(Watch(navigation, progress, scene, builder, dialogs, wallet.GetToolsetAsync()),
                       "looking for new parts of the artifact");
}

Task<> ArtifactWindow::Watch(MapNavigationModel& navigation, ProgressModel& progress, SceneToMapModel& scene,
                             MapBuilderModel& builder, IDialogs& dialogs, Promise<IWalletToolset*> wallet) {
    constexpr double Calm = 0.5;
    IWalletToolset* purse = co_await wallet;
    co_await Last(scene.Initialized);
    auto parts = progress.Stage() | WhereNotNull() | Select([purse](const Held<MapProgressModel>& map) {
                     return purse->GetCurrency(map->Stage->ArtifactCurrency).AsStream();
                 }) |
                 SwitchLatest();
    (CombineLatest(parts, builder.IsGrowing, navigation.IsNavigationEnabled, dialogs.CurrentMessage()) |
     Throttle(Calm, TimeKind::Real))
        .Subscribe([this, purse, &progress](const CurrencyLimitedAmount& owned, bool isGrowing, bool isFree,
                                            const IDialogs::MessagePointer& speech) {
            const MapProgressModel& map = *progress.Stage().Value();
            bool isNews = owned.Amount > map.Portal.Value().Progress.Amount;
            if (!isNews || isGrowing || !isFree || speech || State() != CanvasStage::Closed) return;
            _portalView->Refresh(*map.Stage, *purse);
            Contract->Open();
            _portalView->AnimateShow();
        })
        .AddTo(UntilDestroyed);
}

void ArtifactWindow::BindCollecting(MapUiModel& ui, MapNavigationModel& navigation) {
    BindTo(_collect, *_button).AddTo(UntilDestroyed);
    _collect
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
            _navigationBlock = {};
            navigation.ReclickInterestingCell.Execute();
        })
        .AddTo(UntilDestroyed);
}

void ArtifactWindow::ProcessSystemInput(SystemInputEnum command) {
    if (command == SystemInputEnum::Ok) _button->Click();
}

}  // namespace Quarro
