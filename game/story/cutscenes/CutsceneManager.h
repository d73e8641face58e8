#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Task.h"
#include "game/story/cutscenes/CutsceneModel.h"
#include "game/story/requests/ICutsceneManager.h"

#include <set>

namespace RemoteVariables::Variables {
class RemoteVariablesCatalog;
}

namespace Quarro::Scenes::Model {
class CrossSceneDataHolder;
}

namespace Quarro {

class AppModel;
class IAppValidationModel;
class IEncryptedObjectStorage;

// Chooses and plays the cutscenes for events in the game, and remembers which ones were seen. App-wide.
class CutsceneManager : public ICutsceneManager {
public:
    static constexpr const char* StorageName = "data5";

    void Construct(AppModel& app, RemoteVariables::Variables::RemoteVariablesCatalog& variables,
                   IEncryptedObjectStorage& storage, IAppValidationModel& validation,
                   const Scenes::Model::CrossSceneDataHolder& dataHolder);

    void Play(const CutsceneItem* cutscene, CutsceneLoader* loader) override;
    bool TryPlay(const ICutsceneRequest& request, CutsceneLoader* loader) override;
    CutsceneModelPromise GetModelAsync() const { return _modelPromise; }

private:
    using CutscenePointer = std::shared_ptr<const CutsceneItem>;

    Task<> Load(IEncryptedObjectStorage* storage, IAppValidationModel* validation);
    Task<> RecordIfDisabled(CutscenePointer cutscene,
                            RemoteVariables::Variables::RemoteVariablesCatalog* variables);
    // Returns the cutscene to play for `request`, or null.
    CutscenePointer ChooseCutsceneFor(const ICutsceneRequest& request) const;
    CutscenePointer DrawByWeight(const std::vector<CutscenePointer>& candidates) const;
    Task<> PlayAsync(std::string cutsceneId, CutsceneLoader* loader);

    AppModel* _app = nullptr;
    const Scenes::Model::CrossSceneDataHolder* _dataHolder = nullptr;
    std::shared_ptr<const CutsceneDatabase> _database;
    std::unique_ptr<CutsceneModel> _model;
    CutsceneModelPromise _modelPromise;
    // Cutscenes that are switched off remotely.
    std::set<std::string> _disabledCutscenes;
    // Cutscenes that couldn't be loaded in this run.
    std::set<std::string> _failedCutscenes;
    Disposables _disposables;
};

}  // namespace Quarro
