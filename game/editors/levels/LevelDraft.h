#pragma once

#include "engine/flow/Disposables.h"
#include "game/content/catalogs/ILevelCatalog.h"
#include "game/content/records/LevelData.h"

namespace Engine {
class Device;
}

namespace Quarro {

class CatalogEditorModel;
class ConfirmationDialogModel;
class LevelBuilderModel;
class LevelEditorModel;
class SceneToLevelModel;
struct EditorMemory;

namespace Scenes {
class SceneModel;
}

// Keeps a level that isn't saved yet beside the others, so that it doesn't end with the game, and offers it
// the next time. Once it is saved or given up, nothing is left of it. One for the level editor's scene.
class LevelDraft {
public:
    void Construct(const Device& device, LevelEditorModel& editor, LevelBuilderModel& level,
                   SceneToLevelModel& toLevel, CatalogEditorModel& catalog, const EditorMemory& memory,
                   ConfirmationDialogModel& confirmation, Scenes::SceneModel& scene);

private:
    using LevelPointer = std::shared_ptr<const LevelData>;

    // If something has changed since the last time.
    void Keep();
    Task<> Write(LevelPointer level) const;
    Task<> Forget() const;
    Task<> Offer() const;

    std::shared_ptr<ILevelCatalog> _drafts;
    const LevelEditorModel* _editor = nullptr;
    LevelBuilderModel* _level = nullptr;
    SceneToLevelModel* _toLevel = nullptr;
    CatalogEditorModel* _catalog = nullptr;
    const EditorMemory* _memory = nullptr;
    ConfirmationDialogModel* _confirmation = nullptr;
    const Scenes::SceneModel* _scene = nullptr;
    // The step before which the level was as it is kept.
    LevelPointer _lastStep;
    bool _isOffered = false;
    Disposables _disposables;
};

}  // namespace Quarro
