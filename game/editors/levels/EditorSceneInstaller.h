#pragma once

#include "game/app/scenes/SceneInstaller.h"
#include "game/editors/catalog/CatalogEditor.h"
#include "game/level/build/LevelBuilder.h"
#include "game/level/build/LevelMaskBuilder.h"

namespace Installers {

// What the level editor's scene offers: a level as it is played, and all that changes it.
class EditorSceneInstaller : public ComponentOf<EditorSceneInstaller, SceneInstaller> {
public:
    static void Describe(Description<EditorSceneInstaller>& fields);
    void InstallBindings(Container& container) override;

    Ref<Quarro::LevelBuilder> Builder;
    Ref<Quarro::LevelMaskBuilder> MaskBuilder;
    Ref<Quarro::CatalogEditor> CatalogEditor;
};

}  // namespace Installers
