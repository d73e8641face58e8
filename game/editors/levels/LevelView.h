#pragma once

#include "game/editors/levels/LevelEditorModel.h"
#include "game/level/cameras/CameraFrame.h"

namespace Quarro {

class CamerasModel;

// Moves the level editor's camera. When a level is opened, shows all of it and the buttons around it, unless
// that would make its cells too small for a finger.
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
    // The level's size when the camera was last adapted to it, in cells.
    Vector2Int _size;
    // The latest request to resize the level.
    LevelGrowth _growth;
};

}  // namespace Quarro
