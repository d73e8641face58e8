#pragma once

#include "game/editors/overlays/OverlayParameterEditor.h"

namespace Engine {
class UiLabel;
}

namespace Quarro {

class PointGizmo;
class PointObjectParameter;

// A place, counted from its object.
class PointParameterOverlayEditor : public ComponentOf<PointParameterOverlayEditor, OverlayParameterEditor> {
public:
    static void Describe(Description<PointParameterOverlayEditor>& fields);

protected:
    bool ConfigureInternal(ObjectParameter& parameter) override;
    void UpdateView() override;

private:
    Ref<UiLabel> _label;
    Ref<PointGizmo> _pointGizmo;

    const PointObjectParameter* _point = nullptr;
    float _step = 1;
    bool _enableLabel = false;
};

}  // namespace Quarro
