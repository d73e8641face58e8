/*
 * Offers the colours of a palette as a group of toggles and ties that group to an integer
 * parameter, which stores the index of the chosen colour. The toggles are copies of a template
 * that itself stays hidden, even when the parameter turns out to be unsuitable.
 */
#include "game/editors/parameters/ColorRangeEditor.h"

#include "engine/scene/Copies.h"
#include "engine/scene/RegisterComponent.h"
#include "game/content/objects/ObjectParameterKinds.h"
#include "game/editors/parameters/ParameterEditors.h"
#include "game/editors/toggles/ColorToggle.h"

namespace Quarro {

REGISTER_COMPONENT(ColorRangeEditor);

void ColorRangeEditor::Describe(Description<ColorRangeEditor>& fields) {
    fields.Include<BasicParameterEditor>().Require("ToggleTemplate", &ColorRangeEditor::_toggleTemplate);
}

void ColorRangeEditor::ConfigureInternal(ObjectParameter& parameter) {
    SceneObject& pattern = _toggleTemplate->Object();
    pattern.SetActive(false);
    auto* index = CastParameter<IntObjectParameter>(parameter, TypeName<ColorRangeEditor>());
    if (!index) return;
    std::vector<Color> palette;
    parameter.Constraints->TryGet(ConstraintNames::Palette, palette);
    int count = static_cast<int>(palette.size());
    int max = count - 1;
    // A `Max` constraint must be a valid index: with 5 colours, 4 is accepted and 5 is rejected. A
    // `Max` of 2 offers only the first three.
    bool isValid = !parameter.Constraints->TryGet(ConstraintNames::Max, max) || max < count;
    if (!isValid || count == 0) return LogInvalidConstraints(parameter);
    ToggleGroup group;
    for (int i = 0; i <= max; ++i) {
        auto& toggle = Instantiate(pattern).Need<ColorToggle>();
        toggle.Object().SetActive(true);
        toggle.SetColor(palette[static_cast<std::size_t>(i)]);
        group.Add(toggle);
    }
    group.Bind(index->IntValue, [index](int color) { index->IntValue.Set(color); });
}

}  // namespace Quarro
