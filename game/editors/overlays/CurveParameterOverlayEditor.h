#pragma once

#include "game/content/objects/Curve.h"
#include "game/editors/overlays/OverlayParameterEditor.h"

namespace Quarro {

class CurvePointGizmo;

// The way of something that moves, point by point. It grows and shrinks at its ends.
class CurveParameterOverlayEditor : public ComponentOf<CurveParameterOverlayEditor, OverlayParameterEditor> {
public:
    // More can't be added here. Curves that have more keep them.
    static constexpr int MaxPoints = 20;
    static void Describe(Description<CurveParameterOverlayEditor>& fields);

protected:
    bool ConfigureInternal(ObjectParameter& parameter) override;
    void UpdateView() override;

private:
    bool TryReadConstraints(const ObjectParameter& parameter);
    // Onto the grid. False if all were there already.
    bool SnapCurvePoints();
    void AddGizmo();
    void ShowPoint(std::size_t index);
    // Those of both ends.
    void PlaceButtons(const std::vector<Vector2>& points);
    // Says so in the log if there is none: it may have gone under somebody's finger.
    bool HasPoint(std::size_t index) const;
    void OnGizmoAdd(std::size_t index);
    void OnGizmoRemove(std::size_t index);
    void OnGizmoDrag(std::size_t index, Vector2 wanted);

    Ref<CurvePointGizmo> _pointGizmoTemplate;

    Property<Paths::Curve>* _curve = nullptr;
    // Of the points in their order; those left over are hidden.
    std::vector<Ref<CurvePointGizmo>> _gizmos;
    int _minPoints = 1;
    int _maxPoints = MaxPoints;
    float _step = 1;
    bool _lockStart = false;
    bool _lockEnd = false;
};

}  // namespace Quarro
