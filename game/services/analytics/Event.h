#pragma once

#include "engine/base/Decimal.h"
#include "game/Namespaces.h"

#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace Corvane::Analytics {

struct EventParameter {
    std::string Name;
    std::variant<std::string, int, bool, Decimal> Value;

    // For services that know texts only: "1" and "0" for a bool, "1.50" for a price.
    std::string StringValue() const;
};

// Something that has happened. `AnalyticsEvent` has all there are.
struct Event {
    std::string Name;
    // In the order in which every network gets them.
    std::vector<EventParameter> Parameters;

    // Throws if there is none of that name and type.
    template <class T>
    const T& Get(std::string_view name) const {
        return std::get<T>(Find(name).Value);
    }
    const EventParameter& Find(std::string_view name) const;
};

// Those that some networks treat in a way of their own.
inline constexpr std::string_view PaymentEvent = "payment";
inline constexpr std::string_view TutorialCompletedEvent = "tutorial_completed";

}  // namespace Corvane::Analytics
