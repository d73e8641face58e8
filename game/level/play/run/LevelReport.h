#pragma once

#include "engine/flow/Disposables.h"
#include "engine/scene/Ref.h"
#include "game/Namespaces.h"

#include <string>

namespace Engine {
class VirtualCamera;
class World;
}  // namespace Engine

namespace Quarro {

class CamerasModel;
class DropModel;
class LevelManager;
class LevelUiModel;
class SceneDimensionsModel;

// What scripts can read of a level that is played, beside what Pelko says himself. "ask overview" shows all
// of it at once, and again what the player sees.
class LevelReport {
public:
    void Construct(World& world, const LevelManager& manager, const LevelUiModel& uiModel,
                   const DropModel& dropModel, const SceneDimensionsModel& dimensions,
                   const CamerasModel& cameras);

private:
    void ToggleOverview();
    std::string Describe() const;
    // What moves about, with its cell: "Walker 7 1".
    std::string DescribeBodies() const;

    World* _world = nullptr;
    const LevelManager* _manager = nullptr;
    const LevelUiModel* _uiModel = nullptr;
    const DropModel* _dropModel = nullptr;
    const SceneDimensionsModel* _dimensions = nullptr;
    const CamerasModel* _cameras = nullptr;
    Ref<VirtualCamera> _overview;
    Disposables _disposables;
};

}  // namespace Quarro
