#pragma once

#include "game/content/objects/Curve.h"
#include "game/editors/overlays/OverlayParameterEditor.h"

namespace Quarro {

class CurvePointGizmo;

// Edits the path of a moving object, point by point. Points are added and removed at its ends.
class CurveParameterOverlayEditor : public ComponentOf<CurveParameterOverlayEditor, OverlayParameterEditor> {
public:
    // The editor adds no points beyond this number. Curves that already have more keep them.
    static constexpr int MaxPoints = 20;
    static void Describe(Description<CurveParameterOverlayEditor>& fields);

protected:
    bool ConfigureInternal(ObjectParameter& parameter) override;
    void UpdateView() override;

private:
    bool TryReadConstraints(const ObjectParameter& parameter);
    // Snaps the points to the grid. Returns false if they were all on it already.
    bool SnapCurvePoints();
    void AddGizmo();
    void ShowPoint(std::size_t index);
    // Places the buttons that add and remove points at both ends.
    void PlaceButtons(const std::vector<Vector2>& points);
    // Whether the curve has this point. If not, logs an error: the point may have been removed while a finger
    // held its handle.
    bool HasPoint(std::size_t index) const;
    void OnGizmoAdd(std::size_t index);
    void OnGizmoRemove(std::size_t index);
    void OnGizmoDrag(std::size_t index, Vector2 wantedPosition);

    Ref<CurvePointGizmo> _pointGizmoTemplate;

    Property<Paths::Curve>* _curve = nullptr;
    // One handle for each point, in order. Spare ones at the end are hidden.
    std::vector<Ref<CurvePointGizmo>> _gizmos;
    int _minPoints = 1;
    int _maxPoints = MaxPoints;
    float _step = 1;
    bool _lockStart = false;
    bool _lockEnd = false;
};

}  // namespace Quarro
