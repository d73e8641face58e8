/*
 * Fits the grid sprite to the level's dimensions whenever they change, and hides it while the
 * level has no width.
 */
#include "game/editors/levels/CellGrid.h"

#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"
#include "game/level/grid/SceneDimensionsModel.h"

namespace Quarro {

REGISTER_COMPONENT(CellGrid, SpriteRenderer);

void CellGrid::Construct(SceneDimensionsModel& dimensions) {
    dimensions.Dimensions
        .Subscribe([this](const Rect& level) {
            auto& cells = Object().Need<SpriteRenderer>();
            // A level from (0, 0) to (10, 6) gets its centre at (4.5, 2.5), so it spans -0.5 to
            // 9.5 across.
            cells.Size = level.Size();
            cells.SetEnabled(level.Width > 0);
            // Cells are centred on whole coordinates, so the level begins at (-0.5, -0.5).
            Object().SetPosition(Vector3(level.Center() - Vector2(0.5f, 0.5f)));
        })
        .AddTo(UntilDestroyed);
}

}  // namespace Quarro
