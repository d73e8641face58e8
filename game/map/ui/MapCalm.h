#pragma once

#include "engine/flow/Stream.h"
#include "game/Namespaces.h"

namespace Quarro {

class IDialogs;
class MapBuilderModel;
class MapNavigationModel;

namespace Scenes {
class SceneModel;
}

// Whether nothing else is to be seen on the map: no land that grows, no window, nobody who speaks. Each
// change begins a new calm, so whoever opens a window by itself waits for one that lasts.
Stream<bool> IsMapCalm(const MapBuilderModel& builder, const MapNavigationModel& navigation,
                       IDialogs& dialogs, const Scenes::SceneModel& windows);

}  // namespace Quarro
