#pragma once

#include "engine/flow/Operators.h"
#include "game/Namespaces.h"

#include <typeindex>
#include <vector>

namespace Quarro {

// Throttles a stream of mixed events by class: some come in every physics step, but deserve a sound only now
// and then.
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

    // Takes any pointer to an event. The event's class needs a virtual method.
    template <class Pointer>
    bool PassThrough(const Pointer& event) {
        if (!event) return PassNulls;
        const auto& object = *event;
        return Pass(typeid(object));
    }

    bool PassNulls = false;

private:
    struct Limit {
        std::type_index Type;
        double MinDelay;
        double LastPassed;
    };

    void SetMinDelay(std::type_index type, double seconds);
    bool Pass(std::type_index type);

    std::vector<Limit> _limits;
};

// The filter must outlive the stream.
inline auto FilterByType(ObservableTypeFilter& filter) {
    return Where([&filter](const auto& event) { return filter.PassThrough(event); });
}

}  // namespace Quarro
