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

// Home always shows the game's own maps. Whoever comes back from an editor, or from a map of his own, finds
// them there, along with his progress on them.
class Homecoming {
public:
    void Construct(Scenes::Model::CrossSceneDataHolder& dataHolder, IReadonlyCatalogProvider& catalogs,
                   ProgressModel& progress);

private:
    Task<> LoadProgress(Scenes::Model::CrossSceneDataHolder& dataHolder, ProgressModel& progress);

    Disposables _disposables;
};

}  // namespace Quarro
