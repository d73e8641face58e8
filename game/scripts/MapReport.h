#pragma once

#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

namespace Quarro {

class CamerasModel;
class DebugConsole;
class MapBuilderModel;
class MapManager;
class MapNavigationModel;
class MapUiModel;
class ProgressModel;

// Reports the map to scripts: its stage, what can be reached and where it is on the screen, what the keys
// point at, and what is selected. "ask choose 3" taps the third level and "ask choose Gate" the gate; "ask
// win 3" counts a level as won with all its stars. Also adds actions to `DebugConsole` that give away the
// portal's parts and dig out ruins.
class MapReport : public ComponentOf<MapReport> {
public:
    void Construct(MapBuilderModel& builder, MapManager& manager, MapNavigationModel& navigation,
                   CamerasModel& cameras, ProgressModel& progress, MapUiModel& ui, DebugConsole& console);

private:
    void RegisterActions(MapBuilderModel& builder, ProgressModel& progress, MapUiModel& ui,
                         DebugConsole& console);
};

}  // namespace Quarro
