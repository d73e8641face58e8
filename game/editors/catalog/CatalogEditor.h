#pragma once

#include "engine/scene/ComponentType.h"
#include "game/editors/catalog/CatalogEditorModel.h"

namespace Quarro::Scenes::Model {
class CrossSceneDataHolder;
}

namespace Quarro {

class ConfirmationDialogModel;
class LevelSaveModel;
class ScreenMessageLogModel;
class DraftStorage;

// Lists, saves and deletes the levels of one catalog as the player requests.
class CatalogEditor : public ComponentOf<CatalogEditor>, public ICatalogEditor {
public:
    void Construct(CatalogEditorModel& model, ConfirmationDialogModel& confirmationDialog,
                   LevelSaveModel& saveDialog, ScreenMessageLogModel& log,
                   Scenes::Model::CrossSceneDataHolder& dataHolder, DraftStorage& storage);

    Task<CatalogSelectionData> SelectLevel() override;
    Task<LevelPointer> Save(LevelPointer level) override;

private:
    Task<> UpdateLevelsList();
    Task<> ConfirmAndDelete(LevelMeta level);
    // Whether a burrow on the stage's map leads to this level. `levelId` must outlive the task.
    Task<bool> IsOnMap(const std::string& levelId) const;

    CatalogEditorModel* _model = nullptr;
    ConfirmationDialogModel* _confirmationDialog = nullptr;
    LevelSaveModel* _saveDialog = nullptr;
    ScreenMessageLogModel* _log = nullptr;
    const DraftStorage* _storage = nullptr;
};

}  // namespace Quarro
