#pragma once

#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

#include <string>
#include <vector>

namespace Quarro {

class CatalogEditorModel;
class LevelBuilderModel;
class LevelEditorModel;
class LevelObjectEditorModel;
class SceneToLevelModel;

// Reports the level in the editor to scripts: "editing TileMode 10x10", "placed 3". Scripts can also open a
// level from assets/levels with "ask edit 05-leave-a-stair". "ask remember" stores everything in the level
// that affects play. "ask same" fails if any of that has changed since; the log lists the differences.
class LevelEditorReport : public ComponentOf<LevelEditorReport> {
public:
    void Construct(LevelEditorModel& editor, LevelObjectEditorModel& objectEditor, LevelBuilderModel& level,
                   SceneToLevelModel& sceneToLevel, CatalogEditorModel& catalog);

private:
    std::vector<std::string> _rememberedLevel;
};

}  // namespace Quarro
