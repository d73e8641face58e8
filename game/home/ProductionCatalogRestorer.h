#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Task.h"
#include "game/Namespaces.h"

namespace Quarro {

class IReadonlyCatalogProvider;
class ProgressModel;

namespace Scenes::Model {
class CrossSceneDataHolder;
}

// Switches back to the game's own maps, and to the player's progress on them. Created with the home screen,
// as he may return there from an editor or from a map that he made.
class ProductionCatalogRestorer {
public:
    void Construct(Scenes::Model::CrossSceneDataHolder& dataHolder, IReadonlyCatalogProvider& catalogs,
                   ProgressModel& progress);

private:
    Task<> LoadProgress(Scenes::Model::CrossSceneDataHolder& dataHolder, ProgressModel& progress);

    Disposables _disposables;
};

}  // namespace Quarro
