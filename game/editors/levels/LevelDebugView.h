#pragma once

#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

#include <memory>
#include <vector>

namespace Quarro {

class DebugTile;
class LevelBuilderModel;
class LevelEditorModel;
class PoolGroupSettings;

// Puts a label on every cell of the edited level while the editor's debug view is on.
class LevelDebugView : public ComponentOf<LevelDebugView> {
public:
    static void Describe(Description<LevelDebugView>& fields);
    void Construct(LevelEditorModel& editor, LevelBuilderModel& level);

private:
    void SwitchDebugView(bool isEnabled);

    std::shared_ptr<PoolGroupSettings> _poolSettings;

    const LevelEditorModel* _editor = nullptr;
    const LevelBuilderModel* _level = nullptr;
    std::vector<Ref<DebugTile>> _debugTiles;
};

}  // namespace Quarro
