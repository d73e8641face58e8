#pragma once

#include "engine/flow/Disposables.h"
#include "game/Namespaces.h"

namespace Quarro {

class MapBuilderModel;
class MapNavigationModel;
class ProgressModel;

// For maps that the player drags (`MapNavigationTypeEnum::Free`). Once such a map is built, selects the level
// that he has played or reached last.
class MapManualNavigationHelper {
public:
    void Construct(MapNavigationModel& model, MapBuilderModel& builder, ProgressModel& progress);

private:
    Disposables _untilTypeChanges;
    Disposables _disposables;
};

}  // namespace Quarro
