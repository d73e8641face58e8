#pragma once

#include "game/content/items/MechanicsItem.h"
#include "game/content/objects/ConfigurableSceneObject.h"
#include "game/mechanics/CMechanics.h"

namespace Quarro {

class MechanicsContextModel;

// Base of everything in a level that does something, enemies among them. Its item says how it behaves, that
// of its world how it looks.
class MechanicsSceneObject
    : public ComponentOf<MechanicsSceneObject, ConfigurableSceneObjectOf<MechanicsItem>> {
public:
    void Construct(MechanicsContextModel& context) { _context = &context; }

    void StartSimulation() override { _contract->Simulating.Set(true); }
    // In this frame.
    void RemoveFromScene() override;

    void OnCreated() override;

protected:
    // Where it meets the other mechanics.
    MechanicsContextModel& Context() const { return *_context; }
    CMechanics& Contract() const { return *_contract; }

private:
    MechanicsContextModel* _context = nullptr;
    Held<CMechanics> _contract;
};

}  // namespace Quarro
