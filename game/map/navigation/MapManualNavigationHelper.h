#pragma once

#include "engine/flow/Disposables.h"
#include "game/Namespaces.h"

namespace Quarro {

class MapBuilderModel;
class MapNavigationModel;
class ProgressModel;

// For maps that the player drags: a newly built map starts at the level he was at last.
class MapManualNavigationHelper {
public:
    void Construct(MapNavigationModel& model, MapBuilderModel& builder, ProgressModel& progress);

private:
    Disposables _untilOtherType;
    Disposables _disposables;
};

}  // namespace Quarro
