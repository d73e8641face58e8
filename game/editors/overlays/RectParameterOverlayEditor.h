#pragma once

#include "engine/base/Rect.h"
#include "game/editors/overlays/OverlayParameterEditor.h"

#include <vector>

namespace Engine {
class UiLabel;
class UiLine;
}  // namespace Engine

namespace Quarro {

class PointGizmo;
class RectObjectParameter;

// An area around its object, with handles on its edges and corners. What is inside moves all of it.
class RectParameterOverlayEditor : public ComponentOf<RectParameterOverlayEditor, OverlayParameterEditor> {
public:
    static void Describe(Description<RectParameterOverlayEditor>& fields);
    void Construct(Container& container) { _container = &container; }

protected:
    bool ConfigureInternal(ObjectParameter& parameter) override;
    void UpdateView() override;

private:
    // `Side` leads from the middle to where it stands: -1, 0 or 1 each way.
    struct Gizmo {
        Vector2 Side;
        Ref<PointGizmo> Handle;
    };

    bool TryReadConstraints(const ObjectParameter& parameter);
    void InitGizmos();
    void AddGizmo(Vector2 side, PointGizmo& handle);
    bool IsGizmoAvailable(Vector2 side) const;
    void OnGizmoDrag(const Gizmo& gizmo, Vector2 world);
    Rect WorldRect() const;

    Ref<UiLabel> _label;
    Ref<UiLine> _boundsRenderer;
    Ref<PointGizmo> _edgeGizmoTemplate;
    Ref<PointGizmo> _cornerGizmoTemplate;
    Ref<PointGizmo> _motionGizmo;

    Container* _container = nullptr;
    RectObjectParameter* _rect = nullptr;
    std::vector<Gizmo> _gizmos;
    // `DirectionEnum`: sides that stay where they are.
    int _directionLock = 0;
    float _step = 0;
    float _min = 0;
    float _max = 1e6f;
    bool _showLabel = false;
};

}  // namespace Quarro
