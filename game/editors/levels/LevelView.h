#pragma once

#include "game/editors/levels/LevelEditorModel.h"
#include "game/level/cameras/CameraFrame.h"

namespace Quarro {

class CamerasModel;

// Where the level editor's camera looks. On opening, it shows the whole level with the buttons around it, as
// long as its cells stay large enough for a finger.
class LevelView : public ComponentOf<LevelView> {
public:
    static void Describe(Description<LevelView>& fields);
    void Construct(LevelEditorModel& editor, CamerasModel& cameras);

    void OnCreated() override;

private:
    void Adapt();
    void ShowAll() const;

    Ref<CameraFrame> _frame;
    LevelEditorModel* _editor = nullptr;
    const CamerasModel* _cameras = nullptr;
    // The level's size when it was last shown.
    Vector2Int _size;
    // The latest request to resize the level.
    LevelGrowth _growth;
};

}  // namespace Quarro
