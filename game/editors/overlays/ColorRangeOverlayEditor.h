#pragma once

#include "game/editors/overlays/OverlayParameterEditor.h"

namespace Engine {
class UiImage;
}

namespace Quarro {

class IntObjectParameter;

// Marks what belongs together by its colour. There is nothing to change here.
class ColorRangeOverlayEditor : public ComponentOf<ColorRangeOverlayEditor, OverlayParameterEditor> {
public:
    static void Describe(Description<ColorRangeOverlayEditor>& fields);

protected:
    bool ConfigureInternal(ObjectParameter& parameter) override;
    void UpdateView() override;

private:
    Ref<UiImage> _marker;
    // How far above its object, as a part of the screen's height.
    float _viewportOffset = 0.05f;

    const IntObjectParameter* _index = nullptr;
    std::vector<Color> _colors;
};

}  // namespace Quarro
