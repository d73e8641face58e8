/*
 * Gives switches and doors a level parameter for their colour and keeps its value in `_index`.
 * Derived classes call AddColorParameter while they are configured; without that call Index()
 * stays 0.
 */
#include "game/mechanics/switches/ColorLinkedMechanicsObject.h"

#include "engine/data/Describe.h"
#include "engine/scene/RefField.h"
#include "game/content/objects/ObjectParameterKinds.h"

namespace Quarro {

void ColorLinkedMechanicsObject::Describe(Description<ColorLinkedMechanicsObject>& fields) {
    fields.Include<ConfigurableSceneObject>()
        .Add("AudioDirector", &ColorLinkedMechanicsObject::AudioDirector)
        .Add("ColorView", &ColorLinkedMechanicsObject::ColorView);
}

void ColorLinkedMechanicsObject::AddColorParameter() {
    auto& indexParameter = AddParameter<IntObjectParameter>("Index", IntObjectParameter::Serialize(0),
                                                            ConstraintExtensions::LinkColor());
    indexParameter.IntValue
        .Subscribe([this](int color) {
            // The index is stored even if there is no view, because events are matched by it.
            _index = color;
            if (ColorView) ColorView->Show(color);
        })
        .AddTo(UntilDestroyed);
}

}  // namespace Quarro
