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

// What a finger does with the chosen tile: a tap paints one cell; held for a moment, it paints on wherever it
// is drawn. On a thing, holding means that thing.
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
    // Until the finger has been held for long enough.
    Subscription _waiting;
    Subscription _painting;
    // A finger stays on it for many frames.
    Vector2Int _lastCell;
    // What the first cell had, until the finger moves on or leaves.
    std::optional<ChangeTileCommand> _before;
    // What is down paints nothing when it is lifted: there are two fingers, which change the view, or a
    // button was pressed meanwhile.
    bool _isNoTap = false;
};

}  // namespace Quarro
