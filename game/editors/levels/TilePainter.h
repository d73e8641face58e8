#pragma once

#include "engine/base/Vector2Int.h"
#include "engine/scene/ComponentType.h"
#include "game/input/touch/ScreenTouch.h"
#include "game/level/grid/LevelBuilderModel.h"

#include <optional>

namespace Quarro {

class CScreenTouch;
class CWorldTouch;
class HeldFinger;
class LevelEditorModel;
class LevelObjectEditorModel;

// Paints with the chosen tile: a tap paints one cell, and a finger held for a moment paints wherever it is
// dragged. Holding a finger on an object picks up the object instead.
class TilePainter : public ComponentOf<TilePainter> {
public:
    void Construct(LevelEditorModel& editor, LevelObjectEditorModel& objects, LevelBuilderModel& level,
                   CWorldTouch& touch, CScreenTouch& screen, HeldFinger& finger);

private:
    void Begin(Vector2 world);
    void Drag(const DragEvent& drag);

    LevelEditorModel* _editor = nullptr;
    const LevelBuilderModel* _level = nullptr;
    const LevelObjectEditorModel* _objects = nullptr;
    HeldFinger* _finger = nullptr;
    // Runs until the finger has been held for long enough.
    Subscription _waiting;
    Subscription _painting;
    // The last cell painted; a finger stays on a cell for many frames.
    Vector2Int _lastCell;
    // The first cell's previous tile, until the finger moves on or is lifted.
    std::optional<ChangeTileCommand> _before;
    // The current touch paints nothing when it is lifted: two fingers are down, which change the view, or a
    // button was pressed in the meantime.
    bool _ignoresTap = false;
};

}  // namespace Quarro
