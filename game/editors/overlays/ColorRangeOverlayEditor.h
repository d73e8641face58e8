#pragma once

#include "game/editors/overlays/OverlayParameterEditor.h"

namespace Engine {
class UiImage;
}

namespace Quarro {

class IntObjectParameter;

// Shows which objects belong together, such as a door and its lever, by marking them in the same colour. The
// colour itself is chosen in `ObjectParametersPanel`.
class ColorRangeOverlayEditor : public ComponentOf<ColorRangeOverlayEditor, OverlayParameterEditor> {
public:
    static void Describe(Description<ColorRangeOverlayEditor>& fields);

protected:
    bool ConfigureInternal(ObjectParameter& parameter) override;
    void UpdateView() override;

private:
    Ref<UiImage> _marker;
    // The marker's height above the object, as a fraction of the screen's height.
    float _viewportOffset = 0.05f;

    const IntObjectParameter* _index = nullptr;
    std::vector<Color> _colors;
};

}  // namespace Quarro
