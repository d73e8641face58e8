#pragma once

#include "engine/graphics/MeshRenderer.h"
#include "game/app/values/FogTypeEnum.h"
#include "game/level/fog/FogLights.h"
#include "game/level/fog/IFogManager.h"

namespace RemoteVariables::Variables {
class RemoteVariablesCatalog;
}

namespace Quarro {

class CamerasModel;
class LevelBuilderModel;

namespace Scenes::Model {
class CrossSceneDataHolder;
}

// Covers the level with fog, and passes the lights that are in view to the fog's shader.
class UndergroundFogManager : public IFogManager {
public:
    void Construct(World& world, CamerasModel& cameras, const Scenes::Model::CrossSceneDataHolder& dataHolder,
                   const RemoteVariables::Variables::RemoteVariablesCatalog& variables,
                   LevelBuilderModel& builder);

    Subscription Register(const LightSpotSource& source) override { return _lights.Register(source); }
    Stream<std::vector<const LightSpotSource*>> LightsUpdated() const override { return _lightsUpdated; }

private:
    using Settings = RemoteVariables::Variables::RemoteVariablesCatalog;

    Task<> Begin(const Settings& variables);
    void CreateFog();
    // Sets the fog's colour and density for the current level.
    void AdaptToLevel();
    void UpdateLights();

    World* _world = nullptr;
    CamerasModel* _cameras = nullptr;
    const Scenes::Model::CrossSceneDataHolder* _dataHolder = nullptr;
    LevelBuilderModel* _builder = nullptr;
    FogTypeEnum _fogType = FogTypeEnum::Default;
    // Null if there is no fog.
    std::shared_ptr<Material> _fogMaterial;
    int _colorSlot = 0, _lightsSizeSlot = 0, _lightsDataSlot = 0, _densitySlot = 0, _densityAreaSlot = 0;

    FogLights _lights;
    Subject<std::vector<const LightSpotSource*>> _lightsUpdated;
    Disposables _disposables;
};

}  // namespace Quarro
