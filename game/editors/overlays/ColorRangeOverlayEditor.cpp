#include "game/editors/overlays/ColorRangeOverlayEditor.h"

#include "engine/scene/RegisterComponent.h"
#include "engine/ui/UiImage.h"
#include "game/content/objects/ObjectParameterKinds.h"
#include "game/editors/parameters/ParameterEditors.h"
#include "game/level/cameras/CamerasModel.h"

namespace Quarro {

REGISTER_COMPONENT(ColorRangeOverlayEditor);

void ColorRangeOverlayEditor::Describe(Description<ColorRangeOverlayEditor>& fields) {
    fields.Require("Marker", &ColorRangeOverlayEditor::_marker)
        .Add("ViewportOffset", &ColorRangeOverlayEditor::_viewportOffset);
}

bool ColorRangeOverlayEditor::ConfigureInternal(ObjectParameter& parameter) {
    if (!parameter.Constraints->TryGet(ConstraintNames::Palette, _colors)) return false;
    _index = Expect<IntObjectParameter>(parameter, TypeName<ColorRangeOverlayEditor>());
    return _index != nullptr;
}

void ColorRangeOverlayEditor::UpdateView() {
    auto index = static_cast<std::size_t>(_index->IntValue.Value());
    if (index < _colors.size()) _marker->Color = _colors[index];
    Vector2 place = Cameras().WorldToViewport(Target()) + Vector2(0, _viewportOffset);
    Object().SetPosition(Vector3(Cameras().ViewportToUi(place)));
}

}  // namespace Quarro
