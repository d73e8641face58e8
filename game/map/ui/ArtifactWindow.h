#pragma once

#include "game/economy/inventory/IWalletToolset.h"
#include "game/ui/windows/UiCanvas.h"

namespace Quarro {

class AdvancedButtonWrapper;
class IDialogs;
class MapBuilderModel;
class MapNavigationModel;
class MapProgressModel;
class MapUiModel;
class PortalView;
class ProgressModel;
class SceneToMapModel;
class ShutterModel;

namespace Scenes {
class SceneModel;
}

// Opens by itself when the player has new parts of the artifact. Its button puts them into the portal and
// closes the window. The map then shows how the portal changes.
class ArtifactWindow : public ComponentOf<ArtifactWindow, UiCanvas> {
public:
    static void Describe(Description<ArtifactWindow>& fields);
    void Construct(MapUiModel& ui, MapNavigationModel& navigation, ProgressModel& progress,
                   SceneToMapModel& scene, MapBuilderModel& builder, IDialogs& dialogs,
                   IWalletToolsetProvider& wallet, Scenes::SceneModel& sceneModel,
                   const ShutterModel& shutters);

    void ProcessSystemInput(SystemInputEnum command) override;

private:
    // Keeps `MapUiModel::HasNewPart` up to date. Opens the window whenever that is true and nothing else is
    // happening on the map.
    Task<> OpenForNewParts(MapUiModel& ui, Stream<bool> isMapIdle, ProgressModel& progress,
                           SceneToMapModel& scene, MapBuilderModel& builder,
                           Promise<IWalletToolset*> walletPromise);
    void BindCollecting(MapUiModel& ui, MapNavigationModel& navigation);
    void Show(const MapProgressModel& map, const IWalletToolset& wallet);

    Ref<PortalView> _portalView;
    Ref<AdvancedButtonWrapper> _button;

    Command<> _collectCommand{Contract->CloseCommand.CanExecute()};
    // Keeps the map in place while the window is open.
    Subscription _navigationBlock;
};

}  // namespace Quarro
