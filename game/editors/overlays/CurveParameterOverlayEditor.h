#pragma once

#include "game/editors/overlays/OverlayParameterEditor.h"

#include <vector>

namespace Engine {
class UiLine;
}

namespace Quarro {

class CurveObjectParameter;
class CurvePointGizmo;

// The way of something that moves, point by point. It can be made longer or shorter at both ends.
class CurveParameterOverlayEditor : public ComponentOf<CurveParameterOverlayEditor, OverlayParameterEditor> {
public:
    static void Describe(Description<CurveParameterOverlayEditor>& fields);
    void Construct(Container& container) { _container = &container; }

protected:
    bool ConfigureInternal(ObjectParameter& parameter) override;
    void UpdateView() override;

private:
    // More can be there already; they stay, but no further ones are added.
    static constexpr int MostPoints = 20;

    bool TryReadConstraints(const ObjectParameter& parameter);
    // Onto the grid. False if all points were there already.
    bool SnapCurvePoints();
    void UpdateGizmos();
    void AddGizmo();
    void OnGizmoAdd(int index);
    void OnGizmoRemove(int index);
    void OnGizmoDrag(int index, Vector2 world);

    const std::vector<Vector2>& Points() const;
    int Count() const { return static_cast<int>(Points().size()); }
    bool IsLocked(int index) const;
    void SetPoints(std::vector<Vector2> points);

    Ref<CurvePointGizmo> _pointGizmoTemplate;
    Ref<UiLine> _curveRenderer;

    Container* _container = nullptr;
    CurveObjectParameter* _curve = nullptr;
    std::vector<Ref<CurvePointGizmo>> _gizmos;
    int _minPoints = 1;
    int _maxPoints = MostPoints;
    float _step = 1;
    bool _lockStart = false;
    bool _lockEnd = false;
};

}  // namespace Quarro
