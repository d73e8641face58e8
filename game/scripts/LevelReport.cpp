#include "game/scripts/LevelReport.h"

#include "engine/base/Format.h"
#include "engine/graphics/VirtualCamera.h"
#include "engine/physics/Joint.h"
#include "engine/physics/Rigidbody.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scripts/ScriptRequests.h"
#include "engine/scripts/StateReport.h"
#include "game/app/CamerasModel.h"
#include "game/content/objects/ConfigurableSceneObject.h"
#include "game/level/grid/LevelBuilderModel.h"
#include "game/level/grid/SceneDimensionsModel.h"
#include "game/level/play/run/LevelManager.h"
#include "game/level/play/run/LevelUiModel.h"
#include "game/level/rewards/DropModel.h"
#include "game/mechanics/PeriodicMechanicsObject.h"
#include "game/mechanics/ground/HiddenSpaceMechanicsObject.h"
#include "game/player/PlayerModel.h"

#include <algorithm>
#include <cmath>

namespace Quarro {

REGISTER_COMPONENT(LevelReport);

void LevelReport::Construct(const LevelManager& manager, const LevelUiModel& uiModel,
                            const DropModel& dropModel, const SceneDimensionsModel& dimensions,
                            const PlayerModel& player, const CamerasModel& cameras,
                            const LevelBuilderModel& level) {
    _manager = &manager;
    _uiModel = &uiModel;
    _dropModel = &dropModel;
    _dimensions = &dimensions;
    _player = &player;
    _cameras = &cameras;
    _level = &level;
    GetWorld().System<StateReport>().Add([this] { return DescribePelko(); }).AddTo(UntilDestroyed);
    GetWorld().System<StateReport>().Add([this] { return DescribeLevelState(); }).AddTo(UntilDestroyed);
    GetWorld().System<StateReport>().Add([this] { return DescribeChangingObjects(); }).AddTo(UntilDestroyed);
    GetWorld()
        .System<ScriptRequests>()
        .Add("overview",
             [this](std::string_view) {
                 ToggleOverview();
                 return true;
             })
        .AddTo(UntilDestroyed);
}

void LevelReport::ToggleOverview() {
    constexpr float WidthToHeight = 16.0f / 9;
    constexpr int HighestPriority = 1000;
    if (_overviewCamera) return _overviewCamera->Object().Destroy();
    Rect levelArea = _dimensions->Dimensions.Value();
    SceneObject& object = GetWorld().Scene().AddChild("Overview");
    object.SetPosition(levelArea.Center());
    _overviewCamera = object.Add<VirtualCamera>();
    _overviewCamera->Priority = HighestPriority;
    _overviewCamera->OrthographicSize = std::max(levelArea.Height, levelArea.Width / WidthToHeight) / 2;
}

std::string LevelReport::DescribePelko() const {
    if (!_player->Target.Value()) return "";
    Vector2 position = _player->Position.Value();
    return Format("hero {0} {1} {2}", std::lround(position.X), std::lround(position.Y),
                  _player->State.Value());
}

std::string LevelReport::DescribeLevelState() const {
    if (!_uiModel->Data.Value()) return "";
    const Vector2 camera = _cameras->WorldPosition.Value();
    DropState::GoldData gold = _dropModel->DropState.GetGoldData(true);
    return Format("level {0}\ngold {1} of {2}\noutcome {3}\nstars {4}\nrestarts {5}\ncamera {6} {7}",
                  _uiModel->Data.Value()->Meta.Label, gold.CollectedGold, gold.TotalGold, _manager->Outcome(),
                  gold.CurrStars, _manager->ReloadCount(), std::lround(camera.X), std::lround(camera.Y)) +
           DescribeMovableObjects();
}

std::string LevelReport::DescribeMovableObjects() const {
    // Some objects have their position at their feet, on the border between two cells. Raising the position
    // before rounding gives the cell that the object is in.
    constexpr float Lift = 0.25f;
    std::string text;
    for (const SimBody* simBody : GetWorld().System<Physics>().Bodies()) {
        Rigidbody* body = simBody->Owner;
        // Skips objects that are switched off, such as enemies that have burst.
        if (!body || !body->IsActive()) continue;
        // Skips bodies that can't move: static ones without a joint. A shut hatch is static, but has a joint.
        if (simBody->Type() == BodyTypeEnum::Static && !body->Object().Get<Joint>()) continue;
        auto* object = body->Object().GetAbove<ConfigurableSceneObject>();
        if (!object || !object->IsActive()) continue;
        text += Format("\n{0} {1} {2}", object->Object().Name(), std::lround(body->Position().X),
                       std::lround(body->Position().Y + Lift));
    }
    return text;
}

std::string LevelReport::DescribeChangingObjects() const {
    std::string text;
    for (const Ref<ConfigurableSceneObject>& levelObject : _level->Objects()) {
        if (!levelObject) continue;
        const SceneObject& object = levelObject->Object();
        const Vector2 position = levelObject->GridPosition.Value();
        const Vector2Int cell = RoundToVector2Int(position);
        if (const auto* periodicObject = object.Get<PeriodicMechanicsObject>())
            text += Format("{0} {1} {2} {3}\n", object.Name(), cell.X, cell.Y,
                           periodicObject->IsPresent() ? "there" : "away");
        if (const auto* room = object.Get<HiddenSpaceMechanicsObject>(); room && room->IsOpen())
            text += Format("room {0} {1} open\n", position.X, position.Y);
    }
    return text;
}

}  // namespace Quarro
