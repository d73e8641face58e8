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

    // For services that only accept text: "1" and "0" for a bool, "1.50" for a price.
    std::string StringValue() const;
};

// Something that has happened. `AnalyticsEvent` lists all events.
struct Event {
    std::string Name;
    // Sent in this order. For a payment, each network only gets the parameters that it needs.
    std::vector<EventParameter> Parameters;

    // Throws if there is no parameter of that name and type.
    template <class T>
    const T& Get(std::string_view name) const {
        return std::get<T>(Find(name).Value);
    }
    const EventParameter& Find(std::string_view name) const;
};

// Events that some networks treat specially.
inline constexpr std::string_view PaymentEvent = "payment";
inline constexpr std::string_view TutorialCompletedEvent = "tutorial_completed";

}  // namespace Corvane::Analytics
