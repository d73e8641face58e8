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

// Reports the map to scripts:
//
//     map stage1 ready            the stage, and whether the player can use the map
//     Level 3 open at 640 360     each level, gate, ruin and portal: its state and its place on the screen
//     points at Gate              the object that the Enter key would select
//     chosen Handle With Paws     the name of the level that was selected last
//
// "ask choose 3" taps the third level and "ask choose Gate" the gate. "ask win 3" marks the third level as
// won, with all its stars. `DebugConsole` gets actions that give the player a part of the artifact, take one
// away, or dig out all ruins.
class MapReport : public ComponentOf<MapReport> {
public:
    void Construct(MapBuilderModel& builder, MapManager& manager, MapNavigationModel& navigation,
                   CamerasModel& cameras, ProgressModel& progress, MapUiModel& ui, DebugConsole& console);

private:
    void RegisterDebugActions(MapBuilderModel& builder, ProgressModel& progress, MapUiModel& ui,
                              DebugConsole& console);
};

}  // namespace Quarro
