#pragma once

#include "engine/flow/Disposables.h"
#include "game/app/values/DialogIdEnum.h"
#include "game/content/items/StageItem.h"
#include "game/economy/inventory/IWalletToolset.h"
#include "game/map/progress/MapProgressModel.h"

namespace Quarro {

class DialogBindings;
class ICutsceneManager;
class IDialogs;
class MapBuilderModel;
class MapNavigationModel;
class MapUiModel;
class PortalDialogBindings;
class PortalStoryProgress;
class ProgressModel;
class SceneToMapModel;
class WorldCameraOffsetModel;

namespace Scenes::Model {
class CrossSceneDataHolder;
}

// Shows each change of the portal with its dialogs and cutscenes: the portal is found, parts of the artifact
// are installed, the artifact is complete. That last change ends the stage. Also carries out the requests to
// add or remove parts.
class PortalShow {
public:
    void Construct(MapUiModel& ui, MapBuilderModel& builder, MapNavigationModel& navigation,
                   ProgressModel& progress, SceneToMapModel& scene, DialogBindings& bindings,
                   IDialogs& dialogs, ICutsceneManager& cutscenes, IWalletToolsetProvider& wallet,
                   PortalStoryProgress& storyProgress, WorldCameraOffsetModel& cameraOffset,
                   const Scenes::Model::CrossSceneDataHolder& dataHolder);

private:
    using Portal = PortalProgressData;
    using PartDialogGetter = DialogIdEnum (PortalDialogBindings::*)(const std::string& stageId, int part,
                                                                    bool checkDatabase) const;

    void BindPartCommands(MapUiModel& ui);
    void WatchPortal(const Held<MapProgressModel>& stage);
    // Shows what has changed since `_shownPortal`. Does nothing until the portal has been found and the
    // map is built, or while `ArtifactWindow` waits for the player.
    void ShowChanges();
    // Runs `show` in place of anything still being shown.
    void ReplaceRunningShow(Task<> show);
    Task<> Show(Portal previous, Portal current);
    Task<> ShowStageEnd();
    // Shows the portal's latest change again if the player left before he had seen it to the end.
    Task<> ShowUnseenChange();

    // Whether the portal has dialogs. On maps that players have made, it has none.
    bool HasDialogs() const;
    // Finishes at once if there is no dialog.
    Task<> PlayDialog(DialogIdEnum dialog);
    DialogIdEnum FindPartDialog(const Portal& previous, const Portal& current, PartDialogGetter find) const;
    bool TryPlayCutscene(const Portal& previous, const Portal& current);
    const std::string& StageId() const { return _stage->Stage->ResourceId; }
    // Moves the camera to this cell. The player can't navigate the map until the subscription ends.
    Subscription HoldViewAt(Vector2Int cell);

    MapUiModel* _ui = nullptr;
    MapBuilderModel* _builder = nullptr;
    MapNavigationModel* _navigation = nullptr;
    ProgressModel* _progress = nullptr;
    SceneToMapModel* _scene = nullptr;
    const DialogBindings* _bindings = nullptr;
    IDialogs* _dialogs = nullptr;
    ICutsceneManager* _cutscenes = nullptr;
    Promise<IWalletToolset*> _walletPromise;
    const PortalStoryProgress* _storyProgress = nullptr;
    WorldCameraOffsetModel* _cameraOffset = nullptr;
    const Scenes::Model::CrossSceneDataHolder* _dataHolder = nullptr;

    Held<MapProgressModel> _stage;
    // The portal as it was last shown. To show a change again, `ShowUnseenChange` sets it back.
    Portal _shownPortal;
    Subscription _changeSubscription;
    Disposables _runningShow;
    Disposables _disposables;
};

}  // namespace Quarro
