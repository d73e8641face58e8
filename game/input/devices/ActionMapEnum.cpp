#include "game/input/devices/ActionMapEnum.h"

#include <stdexcept>

namespace Quarro {

// Returns the value of `To` that has the same name as `from`. Throws if there is none.
template <class To, class From>
static To ConvertByName(From from, const char* parameterName) {
    const EnumNames::Entry* entry = NamesOf(from).Find(static_cast<long long>(from));
    std::optional<To> to = entry ? ParseEnum<To>(entry->Name) : std::nullopt;
    if (!to) throw std::out_of_range(std::string(parameterName) + " " + EnumText(from));
    return *to;
}

ActionMapEnum InputToAction(SystemInputEnum input) { return ConvertByName<ActionMapEnum>(input, "input"); }
SystemInputEnum ActionToInput(ActionMapEnum action) {
    return ConvertByName<SystemInputEnum>(action, "action");
}

}  // namespace Quarro
