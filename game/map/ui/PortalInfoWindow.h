#pragma once

#include "game/economy/inventory/IWalletToolset.h"
#include "game/ui/windows/UiCanvas.h"

namespace Quarro {

class MapNavigationModel;
class PortalView;
class ProgressModel;

// Shows how complete the portal is. Opens when the player taps the portal on a map that he can drag around.
class PortalInfoWindow : public ComponentOf<PortalInfoWindow, UiCanvas> {
public:
    static void Describe(Description<PortalInfoWindow>& fields);
    void Construct(MapNavigationModel& navigation, ProgressModel& progress, IWalletToolsetProvider& wallet);

    void ProcessSystemInput(SystemInputEnum command) override;

private:
    Task<> Bind(MapNavigationModel& navigation, ProgressModel& progress,
                Promise<IWalletToolset*> walletPromise);

    Ref<PortalView> _portalView;
};

}  // namespace Quarro
