#pragma once

#include "game/app/scenes/SceneInstaller.h"

namespace Quarro {
class LevelBuilder;
class LevelMaskBuilder;
}  // namespace Quarro

namespace Installers {

// Binds the services of a scene in which a level can be played.
class LevelSceneInstaller : public ComponentOf<LevelSceneInstaller, SceneInstaller> {
public:
    static void Describe(Description<LevelSceneInstaller>& fields);

    Ref<Quarro::LevelBuilder> Builder;
    Ref<Quarro::LevelMaskBuilder> MaskBuilder;

    void InstallBindings(Container& container) override;
};

}  // namespace Installers
