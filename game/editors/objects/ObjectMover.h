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

// Shows which cells the object in hand fills, and moves it by them.
class ObjectMover : public ComponentOf<ObjectMover, PointerTarget> {
public:
    static void Describe(Description<ObjectMover>& fields);
    ObjectMover() { Takes = TakesPress | TakesDrag; }
    void Construct(ObjectEditorModel& model, CamerasModel& cameras);

    void OnDragBegan(const PointerEvent& event) override;
    void OnDragged(const PointerEvent& event) override;

private:
    void ShowCells(const std::vector<ObjectCell>& cells);
    void PlaceCells();
    const Color& ColorOf(ObjectCellEnum role) const;

    // What a cell of each grid looks like.
    Ref<UiImage> _squareTemplate;
    Ref<UiImage> _isometricTemplate;
    Color _baseColor;
    Color _occupiedColor;
    Color _linkedColor;
    // Around all cells, and never smaller than a finger.
    Ref<UiRect> _grip;
    Ref<CellLegend> _legend;

    ObjectEditorModel* _model = nullptr;
    CamerasModel* _cameras = nullptr;
    std::vector<ObjectCell> _cells;
    std::vector<Ref<UiImage>> _gizmos;
    // From the finger to the object, in the world.
    Vector2 _way;
};

}  // namespace Quarro
