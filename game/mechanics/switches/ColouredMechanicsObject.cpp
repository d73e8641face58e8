/*
 * Lets a level choose the colour of a mechanic through a parameter, and passes each new value on
 * to an optional view. Index() returns 0 until InitColour has been called and a value has arrived.
 */
#include "game/mechanics/switches/ColouredMechanicsObject.h"

#include "engine/data/Describe.h"
#include "engine/scene/RefField.h"
#include "game/content/objects/ObjectParameterKinds.h"

namespace Quarro {

void ColouredMechanicsObject::Describe(Description<ColouredMechanicsObject>& fields) {
    fields.Include<ConfigurableSceneObject>()
        .Add("AudioDirector", &ColouredMechanicsObject::AudioDirector)
        .Add("Colour", &ColouredMechanicsObject::Colour);
}

void ColouredMechanicsObject::InitColour() {
    auto& index = AddParameter<IntObjectParameter>("Index", IntObjectParameter::Serialize(0),
                                                   ConstraintExtensions::PaletteColour());
    index.IntValue
        .Subscribe([this](int colour) {
            // Stored before the view is updated, and also when there is none.
            _index = colour;
            if (Colour) Colour->Show(colour);
        })
        .AddTo(UntilDestroyed);
}

}  // namespace Quarro
