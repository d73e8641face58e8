#pragma once

#include "engine/physics/Collider.h"
#include "game/Namespaces.h"

#include <algorithm>
#include <vector>

namespace Quarro {

// Tracks the objects inside a trigger, each by one of its contracts. An object with several colliders is
// inside as long as any of them is. `Leave` still returns its contract after the object has been destroyed.
template <class Contract>
class Visitors {
public:
    // Returns true if `contract` wasn't inside before.
    bool Enter(Contract& contract, const Collider& collider) {
        auto visitor =
            std::ranges::find(_visitors, &contract, [](const Visitor& each) { return each.Target.Get(); });
        bool isNew = visitor == _visitors.end();
        if (isNew) visitor = _visitors.insert(visitor, {Held<Contract>(&contract), {}});
        if (std::ranges::count(visitor->Colliders, collider.Id()) == 0)
            visitor->Colliders.push_back(collider.Id());
        return isNew;
    }
    // Returns the visitor if this was its last collider inside, otherwise null.
    Held<Contract> Leave(const Collider& collider) {
        auto visitor = std::ranges::find_if(
            _visitors, [&](Visitor& each) { return std::erase(each.Colliders, collider.Id()) > 0; });
        if (visitor == _visitors.end() || !visitor->Colliders.empty()) return {};
        Held<Contract> contract = visitor->Target;
        _visitors.erase(visitor);
        return contract;
    }
    int Count() const { return static_cast<int>(_visitors.size()); }
    // Removes all visitors, and returns them.
    std::vector<Held<Contract>> Clear() {
        std::vector<Held<Contract>> contracts;
        for (Visitor& each : _visitors) contracts.push_back(std::move(each.Target));
        _visitors.clear();
        return contracts;
    }

private:
    struct Visitor {
        Held<Contract> Target;
        std::vector<std::uint64_t> Colliders;
    };

    std::vector<Visitor> _visitors;
};

// Whether `collider` is the trigger on the component's own object. Components also get the events of all
// other colliders that belong to the same body.
inline bool IsOwnTrigger(const Component& component, const Collider& collider) {
    return collider.IsTrigger() && &collider.Object() == &component.Object();
}

}  // namespace Quarro
