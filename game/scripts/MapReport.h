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

// Reports the map to scripts: its stage; each level, gate, ruin and portal, with its state and its position
// on the screen; the one that the Enter key would select; and the chosen level. "ask choose 3" taps the third
// level and "ask choose Gate" the gate; "ask win 3" marks the third level as won, with all its stars. Also
// adds commands to `DebugConsole` that add or remove parts of the portal, and dig out ruins.
class MapReport : public ComponentOf<MapReport> {
public:
    void Construct(MapBuilderModel& builder, MapManager& manager, MapNavigationModel& navigation,
                   CamerasModel& cameras, ProgressModel& progress, MapUiModel& ui, DebugConsole& console);

private:
    void RegisterActions(MapBuilderModel& builder, ProgressModel& progress, MapUiModel& ui,
                         DebugConsole& console);
};

}  // namespace Quarro
