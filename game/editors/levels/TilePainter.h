#pragma once

#include "engine/base/Vector2Int.h"
#include "engine/scene/ComponentType.h"
#include "game/input/touch/ScreenTouch.h"
#include "game/level/grid/LevelBuilderModel.h"

#include <optional>

namespace Quarro {

class CScreenTouch;
class CWorldTouch;
class FingerCapture;
class LevelEditorModel;
class LevelObjectEditorModel;

// Paints with the chosen tile: a tap paints one cell, and a finger held for a moment paints wherever it is
// dragged. Holding a finger on an object picks up the object instead.
class TilePainter : public ComponentOf<TilePainter> {
public:
    void Construct(LevelEditorModel& editor, LevelObjectEditorModel& objects, LevelBuilderModel& level,
                   CWorldTouch& touch, CScreenTouch& screen, FingerCapture& fingerCapture);

private:
    void Begin(Vector2 worldPoint);
    void Drag(const DragEvent& drag);

    LevelEditorModel* _editor = nullptr;
    const LevelBuilderModel* _level = nullptr;
    const LevelObjectEditorModel* _objects = nullptr;
    FingerCapture* _fingerCapture = nullptr;
    // The timer that runs until the finger has been held for long enough to paint.
    Subscription _holdTimer;
    Subscription _dragSubscription;
    // Isn't painted again while the finger stays on it.
    Vector2Int _lastPaintedCell;
    // The previous tile of the first cell painted, to restore it if a second finger follows. Empty once the
    // first finger has painted a second cell or is lifted.
    std::optional<ChangeTileCommand> _tileToRestore;
    // Whether the current touch no longer counts as a tap, and so paints no cell when lifted. True once a
    // second finger has come down, or the player has saved, tested, left or resized the level.
    bool _isTapCancelled = false;
};

}  // namespace Quarro
