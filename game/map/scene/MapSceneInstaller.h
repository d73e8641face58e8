#pragma once

#include "game/app/scenes/SceneInstaller.h"

namespace Engine {
class Template;
}

namespace Quarro {
class MapBuilder;
}

namespace Installers {

// Binds the services of a world map's scene.
class MapSceneInstaller : public ComponentOf<MapSceneInstaller, SceneInstaller> {
public:
    static void Describe(Description<MapSceneInstaller>& fields);

    Ref<Quarro::MapBuilder> Builder;
    std::shared_ptr<const Template> RewardFlowView;

    void InstallBindings(Container& container) override;
};

}  // namespace Installers
