#pragma once

#include "engine/base/Rect.h"
#include "game/editors/overlays/OverlayParameterEditor.h"

#include <limits>

namespace Quarro {

class PointGizmo;

// Edits an area that belongs to an object. Each side that may move has a handle. So does each corner between
// two such sides, unless the area is too small. If all four sides may move, the whole area can be dragged.
class RectParameterOverlayEditor : public ComponentOf<RectParameterOverlayEditor, OverlayParameterEditor> {
public:
    static void Describe(Description<RectParameterOverlayEditor>& fields);

protected:
    bool ConfigureInternal(ObjectParameter& parameter) override;
    void UpdateView() override;

private:
    // `Direction` leads from the centre of the area to the part that the handle moves: (-1, 0) to the left
    // side, (1, 1) to the upper right corner. (0, 0) stands for the whole area.
    struct Handle {
        Vector2 Direction;
        Ref<PointGizmo> Gizmo;
    };

    void AddHandle(Vector2 direction, PointGizmo& gizmo);
    void OnGizmoDrag(Vector2 direction, Vector2 wantedPosition);
    void PlaceHandle(const Handle& handle);
    bool IsSizeAllowed(float size, float currentSize) const;

    Ref<PointGizmo> _gizmoTemplate;
    // The handle for moving the whole area. It is at least as large as the area.
    Ref<PointGizmo> _wholeAreaGizmo;

    Property<Rect>* _rect = nullptr;
    std::vector<Handle> _handles;
    float _step = 0;
    float _min = 0;
    float _max = std::numeric_limits<float>::max();
};

}  // namespace Quarro
