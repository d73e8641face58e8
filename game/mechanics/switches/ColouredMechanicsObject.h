#pragma once

#include "game/audio/AudioDirector.h"
#include "game/mechanics/MechanicsSceneObject.h"
#include "game/mechanics/switches/ColourView.h"

namespace Quarro {

// Base of what works together by its colour: switches, and what they move.
class ColouredMechanicsObject : public ComponentOf<ColouredMechanicsObject, MechanicsSceneObject> {
public:
    static void Describe(Description<ColouredMechanicsObject>& fields);

    Ref<Quarro::AudioDirector> AudioDirector;
    Ref<ColourView> Colour;

    int Index() const { return _index; }

protected:
    // Adds the colour as a parameter.
    void InitColour();
    void Hear(AudioEventEnum event) {
        if (AudioDirector) AudioDirector->Model().Event.Next(event);
    }

private:
    int _index = 0;
};

}  // namespace Quarro
