#pragma once

#include "game/app/scenes/SceneInstaller.h"

namespace Quarro {
class MapBuilder;
}

namespace Installers {

class MapEditorSceneInstaller : public ComponentOf<MapEditorSceneInstaller, SceneInstaller> {
public:
    static void Describe(Description<MapEditorSceneInstaller>& fields);

    Ref<Quarro::MapBuilder> Builder;

    void InstallBindings(Container& container) override;
};

}  // namespace Installers
