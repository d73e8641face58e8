#pragma once

#include "game/editors/overlays/OverlayParameterEditor.h"

#include <vector>

namespace Engine {
class UiImage;
}

namespace Quarro {

class IntObjectParameter;

// Shows above an object which colour ties it to others. It is chosen in the panel.
class ColorRangeOverlayEditor : public ComponentOf<ColorRangeOverlayEditor, OverlayParameterEditor> {
public:
    static void Describe(Description<ColorRangeOverlayEditor>& fields);

protected:
    bool ConfigureInternal(ObjectParameter& parameter) override;
    void UpdateView() override;

private:
    Ref<UiImage> _marker;
    // Above the object, as a part of the screen's height.
    float _viewportOffset = 0.05f;

    const IntObjectParameter* _index = nullptr;
    std::vector<Color> _colors;
};

}  // namespace Quarro
