#pragma once

#include "engine/physics/Collider.h"
#include "game/Namespaces.h"

#include <algorithm>
#include <vector>

namespace Quarro {

// Who touches something, known by one of his contracts. He may consist of several colliders: he is there from
// the first that comes to the last that goes, also if he ends in between.
template <class Contract>
class Visitors {
public:
    // True if he wasn't there before.
    bool Enter(Contract& who, const Collider& collider) {
        auto visitor = std::ranges::find(_all, &who, [](const Visitor& each) { return each.Who.Get(); });
        bool isNew = visitor == _all.end();
        if (isNew) visitor = _all.insert(visitor, {Held<Contract>(&who), {}});
        if (std::ranges::count(visitor->Colliders, collider.Id()) == 0)
            visitor->Colliders.push_back(collider.Id());
        return isNew;
    }
    // Answers who has left with this collider, if that was his last.
    Held<Contract> Leave(const Collider& collider) {
        auto visitor = std::ranges::find_if(
            _all, [&](Visitor& each) { return std::erase(each.Colliders, collider.Id()) > 0; });
        if (visitor == _all.end() || !visitor->Colliders.empty()) return {};
        Held<Contract> who = visitor->Who;
        _all.erase(visitor);
        return who;
    }
    int Count() const { return static_cast<int>(_all.size()); }
    // Answers who was there.
    std::vector<Held<Contract>> Clear() {
        std::vector<Held<Contract>> all;
        for (Visitor& each : _all) all.push_back(std::move(each.Who));
        _all.clear();
        return all;
    }

private:
    struct Visitor {
        Held<Contract> Who;
        std::vector<std::uint64_t> Colliders;
    };

    std::vector<Visitor> _all;
};

// A component hears of all colliders of its object's body. This one is a trigger on its own object.
inline bool IsOwnTrigger(const Component& component, const Collider& collider) {
    return collider.IsTrigger() && &collider.Object() == &component.Object();
}

}  // namespace Quarro
