#include "game/editors/levels/TilePainter.h"

#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "game/editors/levels/LevelEditorModel.h"
#include "game/editors/levels/LevelObjectEditorModel.h"
#include "game/input/touch/CScreenTouch.h"
#include "game/input/touch/CWorldTouch.h"
#include "game/level/build/LevelBuilderModel.h"

#include <algorithm>
#include <cmath>

namespace Quarro {

REGISTER_COMPONENT(TilePainter);

void TilePainter::Construct(LevelEditorModel& editor, LevelObjectEditorModel& objects,
                            LevelBuilderModel& level, CWorldTouch& touch, CScreenTouch& screen,
                            CamerasDragModel& view) {
    _editor = &editor;
    _objects = &objects;
    _view = &view;
    screen.PointerDown
        .Subscribe([this, &screen] {
            if (screen.TouchCount.Value() < 2) _areTwo = false;
        })
        .AddTo(UntilDestroyed);
    screen.StartMultitouch
        .Subscribe([this] {
            _areTwo = true;
            End();
        })
        .AddTo(UntilDestroyed);
    level.TileClick
        .Subscribe([this](Vector2Int cell) {
            if (!_areTwo) _editor->Paint.Execute({cell, true});
        })
        .AddTo(UntilDestroyed);
    touch.OnStartLongPress.Subscribe([this](const WorldTouch& pressed) { Press(pressed); })
        .AddTo(UntilDestroyed);
    touch.OnStopLongPress
        .Subscribe([this](const WorldTouch& left) {
            _waiting.Dispose();
            // Otherwise the finger has only begun to move.
            if (left.Phase == TouchPhaseEnum::PointerUp) End();
        })
        .AddTo(UntilDestroyed);
    touch.BlendedDrag.Subscribe([this](const DragEvent& drag) { Drag(drag); }).AddTo(UntilDestroyed);
}

void TilePainter::Press(const WorldTouch& touch) {
    // Longer than a tap.
    constexpr double Seconds = 0.35;
    const bool isFree = _objects->GetObjectsInCell(_objects->GetCell(touch.World)).empty();
    if (_areTwo || !isFree || _editor->State.Value() != EditorStateEnum::TileMode) return;
    _waiting = Timer(Seconds, TimeKind::Real).Subscribe([this, at = touch.World] { Begin(at); });
}

void TilePainter::Begin(Vector2 world) {
    if (_editor->State.Value() != EditorStateEnum::TileMode) return;
    _isPainting = true;
    _view->IsDraggable.Set(false);
    _editor->Paint.Execute({_objects->GetCell(world), true});
}

void TilePainter::Drag(const DragEvent& drag) {
    if (!_isPainting) return;
    if (drag.Phase == DragPhaseEnum::End) return End();
    // A quick finger leaves no gaps.
    const Vector2 way = drag.Cur - drag.Prev;
    const int steps =
        std::max(1, static_cast<int>(std::ceil(2 * std::max(std::abs(way.X), std::abs(way.Y)))));
    for (int i = 0; i <= steps; ++i) {
        const float share = static_cast<float>(i) / static_cast<float>(steps);
        _editor->Paint.Execute({_objects->GetCell(drag.Prev + way * share), false});
    }
}

void TilePainter::End() {
    _waiting.Dispose();
    if (std::exchange(_isPainting, false)) _view->IsDraggable.Set(true);
}

}  // namespace Quarro
