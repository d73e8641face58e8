#include "game/editors/levels/TilePainter.h"

#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/World.h"
#include "engine/ui/PointerSystem.h"
#include "game/editors/levels/LevelEditorModel.h"
#include "game/editors/levels/LevelObjectEditorModel.h"
#include "game/editors/picking/FingerCapture.h"
#include "game/input/touch/CScreenTouch.h"
#include "game/input/touch/CWorldTouch.h"

namespace Quarro {

REGISTER_COMPONENT(TilePainter);

void TilePainter::Construct(LevelEditorModel& editor, LevelObjectEditorModel& objects,
                            LevelBuilderModel& level, CWorldTouch& touch, CScreenTouch& screen,
                            FingerCapture& fingerCapture) {
    // Must be longer than a tap (`ScreenTouchManager::MaxClickSeconds`), or one touch could paint twice.
    constexpr double HoldSeconds = 0.35;
    _editor = &editor;
    _level = &level;
    _objects = &objects;
    _fingerCapture = &fingerCapture;
    const auto& pointerSystem = GetWorld().System<PointerSystem>();
    // If this is a second finger, `StartMultitouch` follows in the same frame and cancels the tap again.
    screen.PointerDown.Subscribe([this] { _isTapCancelled = false; }).AddTo(UntilDestroyed);
    screen.PointerUp.Subscribe([this] { _tileToRestore.reset(); }).AddTo(UntilDestroyed);
    screen.StartMultitouch
        .Subscribe([this] {
            _isTapCancelled = true;
            _holdTimer.Dispose();
            // The player wants to move the camera: undo what the first finger painted.
            if (_tileToRestore) _editor->RestoreTile.Execute(*std::exchange(_tileToRestore, {}));
        })
        .AddTo(UntilDestroyed);
    level.TileClick
        .Subscribe([this, &pointerSystem](Vector2Int cell) {
            if (!_isTapCancelled && !pointerSystem.IsStrayTap()) _editor->Paint.Execute(cell);
        })
        .AddTo(UntilDestroyed);
    touch.OnStartLongPress
        .Subscribe([this, &pointerSystem](const WorldTouch& press) {
            if (pointerSystem.IsStrayTap()) return;
            _holdTimer = Timer(HoldSeconds, TimeKind::Real).Subscribe([this, position = press.World] {
                Begin(position);
            });
        })
        .AddTo(UntilDestroyed);
    touch.OnStopLongPress.Subscribe([this] { _holdTimer.Dispose(); }).AddTo(UntilDestroyed);
    // Stop painting when the player saves, tests, leaves or resizes the level. These commands work with the
    // level as it is now, so anything painted afterwards would be lost.
    auto stopPainting = [this] {
        _isTapCancelled = true;
        _tileToRestore.reset();
        _holdTimer.Dispose();
        _dragSubscription.Dispose();
    };
    for (const Command<>* command : {&editor.Save, &editor.Play, &editor.Exit})
        command->Subscribe(stopPainting).AddTo(UntilDestroyed);
    editor.Resize.Subscribe(stopPainting).AddTo(UntilDestroyed);
}

void TilePainter::Begin(Vector2 worldPoint) {
    const Vector2Int cell = _objects->GetCell(worldPoint);
    if (_editor->State.Value() != EditorStateEnum::TileMode || !_objects->GetObjectsInCell(cell).empty())
        return;
    _lastPaintedCell = cell;
    if (const TileState* state = _level->GridState.Find(cell))
        _tileToRestore = {.Cell = cell, .Tile = {state->Type, state->Visual}};
    _editor->Paint.Execute(cell);
    _dragSubscription = _fingerCapture->Capture().Subscribe([this](const DragEvent& drag) { Drag(drag); });
}

void TilePainter::Drag(const DragEvent& drag) {
    // Fill the gaps that a fast finger leaves.
    const int steps = 1 + static_cast<int>(2 * Distance(drag.Prev, drag.Cur));
    for (int i = 1; i <= steps; ++i) {
        const float t = static_cast<float>(i) / static_cast<float>(steps);
        const Vector2Int cell = _objects->GetCell(Lerp(drag.Prev, drag.Cur, t));
        if (std::exchange(_lastPaintedCell, cell) == cell) continue;
        _tileToRestore.reset();
        _editor->Paint.Execute(cell);
    }
}

}  // namespace Quarro
