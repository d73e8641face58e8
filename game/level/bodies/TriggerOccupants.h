#pragma once

#include "engine/physics/Collider.h"
#include "game/Namespaces.h"

#include <algorithm>
#include <vector>

namespace Quarro {

// Tracks the objects inside a trigger, each by one of its contracts. An object with several colliders is
// inside as long as any of them is. `Leave` returns the contract even if the object has been destroyed.
template <class Contract>
class TriggerOccupants {
public:
    // Returns true if `contract` wasn't inside before.
    bool Enter(Contract& contract, const Collider& collider) {
        auto occupant =
            std::ranges::find(_occupants, &contract, [](const Occupant& each) { return each.Target.Get(); });
        bool isNew = occupant == _occupants.end();
        if (isNew) occupant = _occupants.insert(occupant, {Held<Contract>(&contract), {}});
        if (std::ranges::count(occupant->Colliders, collider.Id()) == 0)
            occupant->Colliders.push_back(collider.Id());
        return isNew;
    }
    // Returns the object's contract if this was its last collider inside, otherwise null.
    Held<Contract> Leave(const Collider& collider) {
        auto occupant = std::ranges::find_if(
            _occupants, [&](Occupant& each) { return std::erase(each.Colliders, collider.Id()) > 0; });
        if (occupant == _occupants.end() || !occupant->Colliders.empty()) return {};
        Held<Contract> contract = occupant->Target;
        _occupants.erase(occupant);
        return contract;
    }
    int Count() const { return static_cast<int>(_occupants.size()); }
    // Removes all objects, and returns their contracts.
    std::vector<Held<Contract>> Clear() {
        std::vector<Held<Contract>> contracts;
        for (Occupant& each : _occupants) contracts.push_back(std::move(each.Target));
        _occupants.clear();
        return contracts;
    }

private:
    struct Occupant {
        Held<Contract> Target;
        std::vector<std::uint64_t> Colliders;
    };

    std::vector<Occupant> _occupants;
};

// Whether `collider` is the trigger on the component's own object. Components also get the events of all
// other colliders that belong to the same body.
inline bool IsOwnTrigger(const Component& component, const Collider& collider) {
    return collider.IsTrigger() && &collider.Object() == &component.Object();
}

}  // namespace Quarro
