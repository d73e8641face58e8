#pragma once

#include "game/audio/AudioDirector.h"
#include "game/mechanics/MechanicsSceneObject.h"
#include "game/mechanics/switches/LinkColorView.h"

namespace Quarro {

// Base of switches and doors, which are linked by their colour.
class ColorLinkedMechanicsObject : public ComponentOf<ColorLinkedMechanicsObject, MechanicsSceneObject> {
public:
    static void Describe(Description<ColorLinkedMechanicsObject>& fields);

    Ref<Quarro::AudioDirector> AudioDirector;
    Ref<LinkColorView> ColorView;

    // The colour, as an index into `LinkColorView::Colors`.
    int Index() const { return _index; }

protected:
    // Adds the parameter "Index", with which a level sets the colour.
    void AddColorParameter();
    void PlaySound(AudioEventEnum event) {
        if (AudioDirector) AudioDirector->Model().Event.Next(event);
    }

private:
    int _index = 0;
};

}  // namespace Quarro
