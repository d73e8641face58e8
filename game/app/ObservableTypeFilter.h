#pragma once

#include "engine/flow/Operators.h"
#include "game/Namespaces.h"

#include <typeindex>
#include <vector>

namespace Quarro {

// Throttles a stream of mixed events, each class separately. Events of some classes come in every physics
// step, but should be heard or counted only now and then.
class ObservableTypeFilter {
public:
    // Lets events of exactly this class pass at most once every `seconds` of real time. Classes without a
    // limit always pass.
    template <class Event>
    void SetMinDelay(double seconds) {
        SetMinDelay(typeid(Event), seconds);
    }
    // Lets the next event of each class pass.
    void Reset();

    // Returns whether to pass on the event and, if so, restarts the delay for its class. Takes any kind of
    // pointer. Events need a virtual method: without one, `typeid` gives the pointer's declared type.
    template <class Pointer>
    bool PassThrough(const Pointer& event) {
        if (!event) return PassNulls;
        const auto& object = *event;
        return TryPass(typeid(object));
    }

    bool PassNulls = false;

private:
    struct Limit {
        std::type_index Type;
        double MinDelay;
        double LastPassTime;
    };

    void SetMinDelay(std::type_index type, double seconds);
    bool TryPass(std::type_index type);

    std::vector<Limit> _limits;
};

// Passes on only the events that `filter` lets through. The filter must outlive the stream.
inline auto FilterByType(ObservableTypeFilter& filter) {
    return Where([&filter](const auto& event) { return filter.PassThrough(event); });
}

}  // namespace Quarro
