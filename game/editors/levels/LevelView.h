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
    void UpdateCamera();
    void ShowWholeLevel() const;

    Ref<CameraFrame> _frame;
    LevelEditorModel* _editor = nullptr;
    const CamerasModel* _cameras = nullptr;
    // The level's size at the last `UpdateCamera`, in cells.
    Vector2Int _lastLevelSize;
    LevelGrowth _latestGrowth;
};

}  // namespace Quarro
