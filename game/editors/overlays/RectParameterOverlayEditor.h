#pragma once

#include "engine/base/Rect.h"
#include "game/editors/overlays/OverlayParameterEditor.h"

#include <limits>

namespace Quarro {

class PointGizmo;

// An area that belongs to an object. It has a handle on each side and corner that may move, and can be moved
// as a whole if all may.
class RectParameterOverlayEditor : public ComponentOf<RectParameterOverlayEditor, OverlayParameterEditor> {
public:
    static void Describe(Description<RectParameterOverlayEditor>& fields);

protected:
    bool ConfigureInternal(ObjectParameter& parameter) override;
    void UpdateView() override;

private:
    // Seen from the middle of the area: (-1, 0) is its left side, (1, 1) its upper right corner, and (0, 0)
    // all of it.
    struct Handle {
        Vector2 Side;
        Ref<PointGizmo> Gizmo;
    };

    void AddHandle(Vector2 side, PointGizmo& gizmo);
    void OnGizmoDrag(Vector2 side, Vector2 wanted);
    void PlaceHandle(const Handle& handle);
    bool CanBe(float size, float before) const;

    Ref<PointGizmo> _gizmoTemplate;
    // Covers the whole area.
    Ref<PointGizmo> _motionGizmo;

    Property<Rect>* _rect = nullptr;
    std::vector<Handle> _handles;
    float _step = 0;
    float _min = 0;
    float _max = std::numeric_limits<float>::max();
};

}  // namespace Quarro
