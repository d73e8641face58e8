#pragma once

#include "game/editors/levels/LevelEditorModel.h"
#include "game/level/cameras/CameraFrame.h"

namespace Quarro {

class CamerasModel;
struct EditorMemory;

// Where the maker of a level looks. Opened, all of it is seen with the buttons around it, as long as its
// cells stay large enough for a finger. Back from being tried, it is seen as before.
class LevelView : public ComponentOf<LevelView> {
public:
    static void Describe(Description<LevelView>& fields);
    void Construct(LevelEditorModel& editor, CamerasModel& cameras, EditorMemory& memory);

    void OnCreated() override;
    void OnDisabled() override;

private:
    void Adapt();
    void ShowAll(Vector2 size);

    Ref<CameraFrame> _frame;
    LevelEditorModel* _editor = nullptr;
    const CamerasModel* _cameras = nullptr;
    EditorMemory* _memory = nullptr;
    // What was asked for last, and the level before it.
    LevelGrowth _growth;
    Vector2Int _size;
};

}  // namespace Quarro
