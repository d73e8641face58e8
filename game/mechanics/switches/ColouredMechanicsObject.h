#pragma once

#include "game/audio/AudioDirector.h"
#include "game/mechanics/MechanicsSceneObject.h"
#include "game/mechanics/switches/ColourView.h"

namespace Quarro {

// Base of switches and doors, which are linked by their colour.
class ColouredMechanicsObject : public ComponentOf<ColouredMechanicsObject, MechanicsSceneObject> {
public:
    static void Describe(Description<ColouredMechanicsObject>& fields);

    Ref<Quarro::AudioDirector> AudioDirector;
    Ref<ColourView> Colour;

    int Index() const { return _index; }

protected:
    // Adds the parameter "Index", with which a level sets the colour.
    void InitColour();
    void PlaySound(AudioEventEnum event) {
        if (AudioDirector) AudioDirector->Model().Event.Next(event);
    }

private:
    int _index = 0;
};

}  // namespace Quarro
