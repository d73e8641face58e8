#include "game/map/ui/PortalInfoWindow.h"

#include "engine/scene/RegisterComponent.h"
#include "game/app/StreamOperators.h"
#include "game/content/items/StageItem.h"
#include "game/input/SystemInputEnum.h"
#include "game/map/navigation/MapNavigationModel.h"
#include "game/map/progress/MapProgressModel.h"
#include "game/map/progress/ProgressModel.h"
#include "game/map/ui/PortalView.h"

namespace Quarro {

REGISTER_COMPONENT(PortalInfoWindow);

void PortalInfoWindow::Describe(Description<PortalInfoWindow>& fields) {
    fields.Include<UiCanvas>().Require("PortalView", &PortalInfoWindow::_portalView);
}

void PortalInfoWindow::Construct(MapNavigationModel& navigation, ProgressModel& progress,
                                 IWalletToolsetProvider& wallet) {
    UntilDestroyed.Run(Bind(navigation, progress, wallet.GetToolsetAsync()), "showing the portal's parts");
}

Task<> PortalInfoWindow::Bind(MapNavigationModel& navigation, ProgressModel& progress,
                              Promise<IWalletToolset*> walletPromise) {
    IWalletToolset* wallet = co_await walletPromise;
    (navigation.LatestSelectedPortal | WhereNotNull())
        .Subscribe([this, wallet, &navigation, &progress] {
            // This window is only for maps that the player can drag around. On the others,
            // `LevelInfoAndNavigationWindow` shows the portal.
            if (navigation.NavigationType.Value() != MapNavigationTypeEnum::Free) return;
            _portalView->Refresh(*progress.Stage().Value()->Stage, *wallet);
            if (Contract->Open()) _portalView->AnimateShow();
        })
        .AddTo(UntilDestroyed);
}

void PortalInfoWindow::ProcessSystemInput(SystemInputEnum command) {
    if (IsBack(command) || command == SystemInputEnum::Ok) Contract->Close();
}

}  // namespace Quarro
