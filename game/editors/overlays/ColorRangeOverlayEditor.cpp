/*
 * Colours a marker above an object with the palette entry that the object's integer parameter
 * selects.
 */
#include "game/editors/overlays/ColorRangeOverlayEditor.h"

#include "engine/scene/RegisterComponent.h"
#include "engine/ui/UiImage.h"
#include "game/app/CamerasModel.h"
#include "game/content/objects/ObjectParameterKinds.h"
#include "game/editors/parameters/ParameterEditors.h"

namespace Quarro {

REGISTER_COMPONENT(ColorRangeOverlayEditor);

void ColorRangeOverlayEditor::Describe(Description<ColorRangeOverlayEditor>& fields) {
    fields.Include<OverlayParameterEditor>()
        .Require("Marker", &ColorRangeOverlayEditor::_marker)
        .Add("ViewportOffset", &ColorRangeOverlayEditor::_viewportOffset);
}

bool ColorRangeOverlayEditor::ConfigureInternal(ObjectParameter& parameter) {
    ReadConstraint(parameter, ConstraintNames::Palette, _colors);
    _index = CastParameter<IntObjectParameter>(parameter, TypeName<ColorRangeOverlayEditor>());
    return _index && !_colors.empty();
}

void ColorRangeOverlayEditor::UpdateView() {
    auto index = static_cast<std::size_t>(_index->IntValue.Value());
    // A negative value becomes a huge `size_t` in the cast, so this one comparison rejects it too.
    // The marker then keeps its previous colour.
    if (index < _colors.size()) _marker->Color = _colors[index];
    // The product is the screen's height in canvas units. With 10 units in view at 100 each, an
    // offset of 0.05 gives 50, and zooming doesn't change that.
    float height = Cameras().WorldCameraRect.Value().Height * Cameras().OneUnitSize.Value();
    _marker->Area().SetAnchoredPosition({0, _viewportOffset * height});
}

}  // namespace Quarro
