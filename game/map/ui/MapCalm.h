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
// starting or ending. Emits on every change of these, so windows that open by themselves can wait with
// `Throttle` until the calm has lasted for a while.
Stream<bool> IsMapCalm(const MapBuilderModel& builder, const MapNavigationModel& navigation,
                       IDialogs& dialogs, const Scenes::SceneModel& windows, const ShutterModel& shutters);

}  // namespace Quarro
