#pragma once

#include "game/app/scenes/SceneInstaller.h"

namespace Engine {
class Template;
}

namespace Quarro {
class MapBuilder;
}

namespace Installers {

// What the scene of a world map offers to all in it.
class MapSceneInstaller : public ComponentOf<MapSceneInstaller, SceneInstaller> {
public:
    static void Describe(Description<MapSceneInstaller>& fields);

    Ref<Quarro::MapBuilder> Builder;
    std::shared_ptr<const Template> RewardFlowView;

    void InstallBindings(Container& container) override;
};

}  // namespace Installers
