#pragma once

#include "engine/scene/ComponentType.h"
#include "engine/scene/Ref.h"
#include "game/Namespaces.h"

#include <string>

namespace Engine {
class VirtualCamera;
}

namespace Quarro {

class CamerasModel;
class DropModel;
class LevelBuilderModel;
class LevelManager;
class LevelUiModel;
class PlayerModel;
class SceneDimensionsModel;

// Reports the level being played to scripts: Pelko's cell and state, "hero 3 4 Idle", the gold and stars
// he has collected, and the cells of movable objects. "ask overview" shows the whole level at once; asking
// again returns to the player's view.
class LevelReport : public ComponentOf<LevelReport> {
public:
    void Construct(const LevelManager& manager, const LevelUiModel& uiModel, const DropModel& dropModel,
                   const SceneDimensionsModel& dimensions, const PlayerModel& player,
                   const CamerasModel& cameras, const LevelBuilderModel& level);

private:
    void ToggleOverview();
    std::string DescribePelko() const;
    std::string DescribeLevelState() const;
    // Objects that can move, with their cells: "Walker 7 1".
    std::string DescribeMovableObjects() const;
    // "FadingPlatform 8 3 away" for objects that keep appearing and disappearing, and "room 16 2 open" for
    // secret rooms that have been found.
    std::string DescribeChangingObjects() const;

    const LevelManager* _manager = nullptr;
    const LevelUiModel* _uiModel = nullptr;
    const DropModel* _dropModel = nullptr;
    const SceneDimensionsModel* _dimensions = nullptr;
    const PlayerModel* _player = nullptr;
    const CamerasModel* _cameras = nullptr;
    const LevelBuilderModel* _level = nullptr;
    Ref<VirtualCamera> _overviewCamera;
};

}  // namespace Quarro
