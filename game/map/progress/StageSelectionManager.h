#pragma once

#include "engine/flow/Command.h"
#include "engine/flow/Disposables.h"
#include "engine/flow/Task.h"
#include "game/Namespaces.h"

#include <map>
#include <memory>
#include <string>

namespace Quarro::Scenes::Model {
class CrossSceneDataHolder;
}

namespace Quarro {

class ProgressManager;
class StageItem;

// Connects the window where the player chooses a stage with the rest of the scene.
class StageSelectionModel {
public:
    Property<std::shared_ptr<const StageItem>> SelectedStage;
    Command<> Open;
    Command<> Close;
    // Whether the player may enter a stage, by stage id.
    std::map<std::string, ReadOnlyProperty<bool>> UnlockedState;
};

// Creates the `StageSelectionModel`, and keeps its `UnlockedState` up to date. One per scene where a stage
// can be chosen.
class StageSelectionManager {
public:
    void Construct(Scenes::Model::CrossSceneDataHolder& dataHolder, ProgressManager& progress);

    StageSelectionModel& GetModel() { return _model; }

private:
    Task<> BindModel(Scenes::Model::CrossSceneDataHolder& dataHolder, ProgressManager& progress);

    StageSelectionModel _model;
    std::map<std::string, Property<bool>> _unlockedByStageId;
    Disposables _disposables;
};

}  // namespace Quarro
