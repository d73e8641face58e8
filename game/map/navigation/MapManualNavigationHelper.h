#pragma once

#include "engine/flow/Disposables.h"
#include "game/Namespaces.h"

namespace Quarro {

class MapBuilderModel;
class MapNavigationModel;
class ProgressModel;

// Selects the player's latest level as soon as a map is built. Only while `NavigationType` is `Free`.
class MapManualNavigationHelper {
public:
    void Construct(MapNavigationModel& model, MapBuilderModel& builder, ProgressModel& progress);

private:
    Disposables _untilOtherType;
    Disposables _disposables;
};

}  // namespace Quarro
