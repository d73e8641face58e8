#pragma once

#include "game/content/items/MechanicsItem.h"
#include "game/content/objects/ConfigurableSceneObject.h"
#include "game/mechanics/CMechanics.h"

namespace Quarro {

class MechanicsContextModel;

// Base of a level's mechanics: boxes, switches, platforms, enemies and the like. An object's `MechanicsItem`
// sets how it behaves, and the level's world how it looks.
class MechanicsSceneObject
    : public ComponentOf<MechanicsSceneObject, ConfigurableSceneObjectOf<MechanicsItem>> {
public:
    void Construct(MechanicsContextModel& context) { _context = &context; }

    void StartSimulation() override { _contract->Simulating.Set(true); }
    // Destroys the object in this frame. The base class only does so in the next.
    void RemoveFromScene() override;

    void OnCreated() override;

protected:
    // The event channel that all objects of the level share.
    MechanicsContextModel& Context() const { return *_context; }
    CMechanics& Contract() const { return *_contract; }

private:
    MechanicsContextModel* _context = nullptr;
    Held<CMechanics> _contract;
};

}  // namespace Quarro
