#pragma once

#include "engine/flow/Disposables.h"
#include "game/Namespaces.h"

namespace Engine {
class World;
}

namespace Quarro {

class CamerasModel;
class MapBuilderModel;
class MapManager;
class MapNavigationModel;

// What scripts can ask of the map: its stage, what can be reached and where it is on the screen, and what is
// chosen. "ask choose 3" taps the third level.
class MapReport {
public:
    void Construct(World& world, MapBuilderModel& builder, MapManager& manager,
                   MapNavigationModel& navigation, CamerasModel& cameras);

private:
    Disposables _disposables;
};

}  // namespace Quarro
