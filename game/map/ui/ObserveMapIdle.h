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

// Emits whether the map is idle: the player can navigate it, it isn't growing, no window or dialog is open,
// and no scene is starting or ending. Emits again whenever any of these changes, even if the result stays the
// same. So a window that opens by itself can use `Debounce` to wait until the map has been idle for a while.
Stream<bool> ObserveMapIdle(const MapBuilderModel& builder, const MapNavigationModel& navigation,
                            IDialogs& dialogs, const Scenes::SceneModel& sceneModel,
                            const ShutterModel& shutters);

}  // namespace Quarro
