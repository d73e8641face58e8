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

// Emits whether nothing else is happening on the map: no growing land, no window, no dialog, and no scene
// starting or ending. Each change starts a new calm, so code that opens a window by itself should wait for
// one that lasts.
Stream<bool> IsMapCalm(const MapBuilderModel& builder, const MapNavigationModel& navigation,
                       IDialogs& dialogs, const Scenes::SceneModel& windows, const ShutterModel& shutters);

}  // namespace Quarro
