/*
 * Turns parameter values into text and finds parameters by name, which `Event::Get` relies on.
 */
#include "game/services/analytics/Event.h"

#include <stdexcept>

namespace Corvane::Analytics {

std::string EventParameter::StringValue() const {
    if (auto* text = std::get_if<std::string>(&Value)) return *text;
    if (auto* number = std::get_if<int>(&Value)) return std::to_string(*number);
    if (auto* flag = std::get_if<bool>(&Value)) return *flag ? "1" : "0";
    // The other three types are handled above, so only a `Decimal` is left.
    return std::get<Decimal>(Value).ToText();
}

const EventParameter& Event::Find(std::string_view name) const {
    // If a name occurs twice, the first parameter wins.
    for (const EventParameter& parameter : Parameters) {
        if (parameter.Name == name) return parameter;
    }
    throw std::out_of_range("The event " + Name + " has no " + std::string(name));
}

}  // namespace Corvane::Analytics
