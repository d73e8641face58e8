#pragma once

#include "game/editors/overlays/OverlayParameterEditor.h"

namespace Engine {
class UiImage;
}

namespace Quarro {

class IntObjectParameter;

// Shows which objects belong together, by marking them in the same colour. Nothing can be changed here.
class ColorRangeOverlayEditor : public ComponentOf<ColorRangeOverlayEditor, OverlayParameterEditor> {
public:
    static void Describe(Description<ColorRangeOverlayEditor>& fields);

protected:
    bool ConfigureInternal(ObjectParameter& parameter) override;
    void UpdateView() override;

private:
    Ref<UiImage> _marker;
    // Height above the object, as a fraction of the screen's height.
    float _viewportOffset = 0.05f;

    const IntObjectParameter* _index = nullptr;
    std::vector<Color> _colors;
};

}  // namespace Quarro
