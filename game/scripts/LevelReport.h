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

// Reports the level being played to scripts:
//
//     hero 3 4 Idle               Pelko's cell and state
//     gold 2 of 9                 the gold he has collected
//     Walker 7 1                  each object that can move, and its cell
//     FadingPlatform 8 3 away     each object that keeps appearing and disappearing: "there" or "away"
//     room 16 2 open              each secret room that has been found
//
// More lines give the level's name, the stars, the outcome, the number of restarts and the camera's position.
//
// "ask overview" shows the whole level at once; asking again returns to the player's view.
class LevelReport : public ComponentOf<LevelReport> {
public:
    void Construct(const LevelManager& manager, const LevelUiModel& uiModel, const DropModel& dropModel,
                   const SceneDimensionsModel& dimensions, const PlayerModel& player,
                   const CamerasModel& cameras, const LevelBuilderModel& level);

private:
    void ToggleOverview();
    std::string DescribePelko() const;
    std::string DescribeLevelState() const;
    std::string DescribeMovableObjects() const;
    // Describes objects that keep appearing and disappearing, and secret rooms.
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
