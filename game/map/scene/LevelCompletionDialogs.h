#pragma once

#include "engine/flow/Disposables.h"
#include "game/Namespaces.h"

namespace Quarro {

class DialogBindings;
class IDialogs;
class MapBuilderModel;
class MapUiModel;
class ProgressModel;

namespace Scenes::Model {
class CrossSceneDataHolder;
}

// Shows the dialog of the completed level that the player played last: when the map opens, and whenever a
// level is completed.
class LevelCompletionDialogs {
public:
    void Construct(MapUiModel& ui, MapBuilderModel& builder, ProgressModel& progress,
                   DialogBindings& bindings, IDialogs& dialogs,
                   const Scenes::Model::CrossSceneDataHolder& dataHolder);

private:
    void Show();

    const MapUiModel* _ui = nullptr;
    const MapBuilderModel* _builder = nullptr;
    const ProgressModel* _progress = nullptr;
    const DialogBindings* _bindings = nullptr;
    IDialogs* _dialogs = nullptr;
    Disposables _disposables;
};

}  // namespace Quarro
