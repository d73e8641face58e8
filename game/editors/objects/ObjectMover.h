#pragma once

#include "engine/base/Color.h"
#include "engine/ui/PointerTarget.h"
#include "game/app/values/ObjectCell.h"

#include <vector>

namespace Engine {
class UiImage;
}

namespace Quarro {

class CamerasModel;
class CellLegend;
class ObjectEditorModel;

// Shows the cells that the object being edited fills or stands on. Dragging them moves the object.
class ObjectMover : public ComponentOf<ObjectMover, PointerTarget> {
public:
    static void Describe(Description<ObjectMover>& fields);
    ObjectMover() { AcceptedInput = TakesPress | TakesDrag; }
    void Construct(ObjectEditorModel& model, CamerasModel& cameras);

    void OnDragBegan(const PointerEvent& event) override;
    void OnDragged(const PointerEvent& event) override;

private:
    void ShowCells(const std::vector<ObjectCell>& cells);
    void PlaceCells();
    const Color& ColorOf(ObjectCellEnum type) const;

    // The templates for showing one cell: a square in levels, a diamond on maps.
    Ref<UiImage> _squareTemplate;
    Ref<UiImage> _isometricTemplate;
    Color _baseColor;
    Color _occupiedColor;
    Color _linkedColor;
    // The area that can be dragged. Covers all cells, and is never smaller than a finger.
    Ref<UiRect> _grip;
    Ref<CellLegend> _legend;

    ObjectEditorModel* _model = nullptr;
    CamerasModel* _cameras = nullptr;
    std::vector<ObjectCell> _cells;
    // The images that show `_cells`, in the same order. Spare ones at the end are hidden.
    std::vector<Ref<UiImage>> _gizmos;
    // From the finger to the object, in world units.
    Vector2 _grabOffset;
};

}  // namespace Quarro
