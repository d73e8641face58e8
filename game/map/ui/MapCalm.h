#pragma once

#include "engine/flow/Stream.h"
#include "game/Namespaces.h"

namespace Quarro {

class IDialogs;
class MapBuilderModel;
class MapNavigationModel;
class ShutterModel;

namespace Scenes {
class SceneModel;
}

// Whether nothing else is to be seen on the map: no land that grows, no window, nobody who speaks, and no
// scene that begins or ends. Each change begins a new calm, so whoever opens a window by itself waits for one
// that lasts.
Stream<bool> IsMapCalm(const MapBuilderModel& builder, const MapNavigationModel& navigation,
                       IDialogs& dialogs, const Scenes::SceneModel& windows, const ShutterModel& shutters);

}  // namespace Quarro
