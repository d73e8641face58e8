#pragma once

#include "game/editors/overlays/OverlayParameterEditor.h"

namespace Quarro {

class PointGizmo;

// Edits a position that belongs to an object, such as the target of a hint's arrow.
class PointParameterOverlayEditor : public ComponentOf<PointParameterOverlayEditor, OverlayParameterEditor> {
public:
    static void Describe(Description<PointParameterOverlayEditor>& fields);

protected:
    bool ConfigureInternal(ObjectParameter& parameter) override;
    void UpdateView() override;

private:
    Ref<PointGizmo> _pointGizmo;
    Property<Vector2>* _point = nullptr;
};

}  // namespace Quarro
