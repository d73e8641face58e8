#pragma once

#include "game/app/scenes/SceneInstaller.h"
#include "game/editors/catalog/CatalogEditor.h"
#include "game/level/grid/LevelMaskBuilder.h"
#include "game/level/play/build/LevelBuilder.h"

namespace Installers {

// The bindings of the level editor's scene: those of a level that is played, and those of the editor.
class EditorSceneInstaller : public ComponentOf<EditorSceneInstaller, SceneInstaller> {
public:
    static void Describe(Description<EditorSceneInstaller>& fields);
    void InstallBindings(Container& container) override;

    Ref<Quarro::LevelBuilder> Builder;
    Ref<Quarro::LevelMaskBuilder> MaskBuilder;
    Ref<Quarro::CatalogEditor> CatalogEditor;
};

}  // namespace Installers
