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

// What scripts can read of a level that is played: where Pelko is, "hero 3 4 Standing", how far he has come,
// and what moves about. "ask overview" shows all of it at once, and again what the player sees.
class LevelReport : public ComponentOf<LevelReport> {
public:
    void Construct(const LevelManager& manager, const LevelUiModel& uiModel, const DropModel& dropModel,
                   const SceneDimensionsModel& dimensions, const PlayerModel& player,
                   const CamerasModel& cameras, const LevelBuilderModel& level);

private:
    void ToggleOverview();
    std::string DescribePelko() const;
    std::string Describe() const;
    // What moves about, with its cell: "Walker 7 1".
    std::string DescribeBodies() const;
    // What comes and goes, "FadingPlatform 8 3 away", and secret rooms that were found, "room 16 2 open".
    std::string DescribeThings() const;

    const LevelManager* _manager = nullptr;
    const LevelUiModel* _uiModel = nullptr;
    const DropModel* _dropModel = nullptr;
    const SceneDimensionsModel* _dimensions = nullptr;
    const PlayerModel* _player = nullptr;
    const CamerasModel* _cameras = nullptr;
    const LevelBuilderModel* _level = nullptr;
    Ref<VirtualCamera> _overview;
};

}  // namespace Quarro
