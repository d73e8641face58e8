#pragma once

#include "game/app/scenes/SceneInstaller.h"
#include "game/editors/catalog/CatalogEditor.h"
#include "game/level/grid/LevelMaskBuilder.h"
#include "game/level/play/build/LevelBuilder.h"

namespace Installers {

// The bindings of the level editor's scene: the editor's own, and those that the objects in a level need.
class EditorSceneInstaller : public ComponentOf<EditorSceneInstaller, SceneInstaller> {
public:
    static void Describe(Description<EditorSceneInstaller>& fields);
    void InstallBindings(Container& container) override;

    Ref<Quarro::LevelBuilder> Builder;
    Ref<Quarro::LevelMaskBuilder> MaskBuilder;
    Ref<Quarro::CatalogEditor> CatalogEditor;
};

}  // namespace Installers
