#pragma once

#include "game/audio/AudioDirector.h"
#include "game/mechanics/MechanicsSceneObject.h"
#include "game/mechanics/switches/ColourView.h"

namespace Quarro {

// Base of mechanics that are linked by their colour: switches and doors.
class ColouredMechanicsObject : public ComponentOf<ColouredMechanicsObject, MechanicsSceneObject> {
public:
    static void Describe(Description<ColouredMechanicsObject>& fields);

    Ref<Quarro::AudioDirector> AudioDirector;
    Ref<ColourView> Colour;

    int Index() const { return _index; }

protected:
    // Adds the parameter by which a level says which colour it has.
    void InitColour();
    void PlaySound(AudioEventEnum event) {
        if (AudioDirector) AudioDirector->Model().Event.Next(event);
    }

private:
    int _index = 0;
};

}  // namespace Quarro
