/*
 * Owns an object's parameters and finds them by name with a linear search, on which
 * `SetConstraints` also relies. `Dump` collects the texts to be saved.
 */
#include "game/content/objects/ObjectParameterList.h"

#include <algorithm>

namespace Quarro {

// The list keeps ownership, so the pointer is valid only as long as the list holds the parameter.
ObjectParameter* ObjectParameterList::Get(std::string_view name) const {
    auto found = std::ranges::find_if(_parameters, [&](const auto& each) { return each->Name == name; });
    return found == _parameters.end() ? nullptr : found->get();
}

bool ObjectParameterList::SetConstraints(std::string_view name,
                                         ObjectParameterConstraints constraints) const {
    ObjectParameter* parameter = Get(name);
    if (parameter) parameter->Constraints = std::move(constraints);
    return parameter;
}

// A list that has only unserialized parameters gives an empty record, not none.
std::optional<StoredParameters> ObjectParameterList::Dump() const {
    if (_parameters.empty()) return std::nullopt;
    StoredParameters texts;
    for (const auto& parameter : _parameters) {
        if (parameter->IsSerialized) texts.Add(parameter->Name, parameter->StringValue.Value());
    }
    return texts;
}

}  // namespace Quarro
